import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { LinkedList } from "../../platform/collections/LinkedList.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";
import { level } from "../entity/EntityWorld.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { MessageQueue } from "../gui/MessageQueue.ts";
import { Environment } from "./Environment.ts";
import type { MapButton } from "./MapButton.ts";
import { MapEntities } from "./MapEntities.ts";
import { MapFrame } from "./MapFrame.ts";
import { MapQueries } from "./MapQueries.ts";
import { MapResources } from "./MapResources.ts";
import { mapRects } from "./mapRects.ts";
import type { PathLine } from "./PathLine.ts";

/** What a map is for: a screen of the menus, a level, or the patterns of the player's guns. */
export const MapType = { GUI: 100, LEVEL: 101, PLAYER_GUNS: 102 } as const;

/** A map with all its objects. `loadMap` fills it. */
export class PolygonMap extends MapQueries {
  /** The map that is played or shown now. */
  static currentMap: PolygonMap | null = null;
  /** All named objects. If two share a name, the later one is found. */
  static readonly entityByName = new DictionaryKeyValue<string, Entity>();
  /** Objects that enter the map together with their wave. */
  static readonly waveMemberByName = new DictionaryKeyValue<string, GameObject>();
  /** Where the top left corner of the screen lies in the maps of menus. */
  static readonly guiCameraPoint = new Point(-2713, -737);
  static readonly updateRect = mapRects.update;
  static readonly paintRect = mapRects.paint;
  static readonly soundRect = mapRects.sound;
  static readonly objectRemoveRect = mapRects.objectRemove;
  static readonly bulletRemoveRect = mapRects.bulletRemove;

  mapType: number = MapType.LEVEL;
  mapPaths: readonly string[] = [];
  /** The settings from the map's MAPINFO record. */
  readonly mapInfo = new DictionaryKeyValue<string, string>();
  /** What surrounds the level. A map that doesn't say so keeps the value of the map before it. */
  environment: Environment = Environment.UNKNOWN;
  /** The area that the map covers in the world. */
  readonly bounds = new Rect();
  /**
   * The point of the world at the top left corner of the screen. It is subtracted from all places when the map is
   * drawn.
   */
  readonly cameraPoint = new Point();
  /** The value of `cameraPoint` before the last step. */
  readonly previousCameraPoint = new Point();
  /** How far outside the screen enemies and projectiles may fly, as a factor of the screen's size. */
  objectRemoveScale = 1.2;

  /** Everything that moves or thinks. */
  readonly entities = new MapEntities();
  /** Scenery. The grid finds the pieces that are near the camera. */
  readonly staticEntities = new Set<Entity>();
  /** All objects that take part in collisions. */
  readonly gameObjects = new Set<GameObject>();
  /** The enemies that the map itself has placed. */
  readonly enemies = new Set<Entity>();
  readonly colliders = new Set<CollisionPoly>();
  readonly paths = new DictionaryKeyValue<string, PathLine>();
  /** The buttons of menus. */
  readonly guiButtons = new LinkedList<MapButton>();
  readonly messageQueue = new MessageQueue();
  readonly resources = new MapResources();
  private readonly frame = new MapFrame(this);

  get isLevel(): boolean {
    return this.mapType === MapType.LEVEL;
  }

  get isOnLand(): boolean {
    return this.environment === Environment.LAND;
  }

  get entityByName(): DictionaryKeyValue<string, Entity> {
    return PolygonMap.entityByName;
  }

  get waveMemberByName(): DictionaryKeyValue<string, GameObject> {
    return PolygonMap.waveMemberByName;
  }

  get guiCameraPoint(): Point {
    return PolygonMap.guiCameraPoint;
  }

  /** Updates everything near the camera. Runs once a step. */
  update(): void {
    this.frame.update();
  }

  /** Runs after `update` in levels. */
  lateUpdate(): void {
    this.messageQueue.update();
  }

  paint(batch: Batch): void {
    this.frame.paint(batch);
  }

  /** Draws the objects that belong to menus. */
  paintGUI(batch: Batch): void {
    this.frame.paintGUI(batch);
  }

  /** Returns the front button at a place on the screen. If two have the same depth, the later one wins. */
  getGUIEntityAt(x: number, y: number): MapButton | null {
    const worldX = Math.trunc(x + this.guiCameraPoint.x);
    const worldY = Math.trunc(y + this.guiCameraPoint.y);
    let best: MapButton | null = null;
    for (const button of this.guiButtons) {
      if (button.isPointInside(worldX, worldY) && (!best || getDepth(button) >= getDepth(best)))
        best = button;
    }
    return best;
  }

  /** Draws the messages that lie over a level. */
  paintOverlays(): void {
    this.messageQueue.paint();
  }

  /** Updates an object, unless that has already happened in this step. */
  updateOnce(entity: Entity): void {
    this.frame.updateOnce(entity);
  }

  /** Lists an object to be drawn in this step. Calling this twice does no harm. */
  addToDrawList(entity: Entity): void {
    this.frame.addToDrawList(entity);
  }

  /** Call this while an object is being drawn. Its `paintFromCache` then runs after everything else was drawn. */
  addToCacheDrawList(entity: Entity): void {
    this.frame.addToCacheDrawList(entity);
  }

  /** Adds an object while the map is being played. It is first updated in the next step. */
  addEntity(entity: Entity): void {
    this.entities.add(entity);
    this.grid?.addToCells(entity);
  }

  /** Sends an event to every object. The sender defines the codes. */
  broadcastEvent(code: number): void {
    for (const entity of this.entities) entity.onMapEvent(code);
  }

  /** Takes everything off the map, but doesn't free the objects: that is up to the view that had them loaded. */
  resetContainers(): void {
    this.mapInfo.clear();
    this.bounds.setBounds(0, 0, 0, 0);
    this.cameraPoint.setZero();
    this.entities.clear();
    this.paths.clear();
    this.guiButtons.clear();
    for (const objects of [this.staticEntities, this.gameObjects, this.enemies, this.colliders])
      objects.clear();
    this.entityByName.clear();
    this.waveMemberByName.clear();
    this.grid = null;
  }

  _deallocateClass(): void {
    for (const object of new Set([...this.entities, ...this.staticEntities, ...this.entityByName.values()])) {
      object._deallocateClass();
    }
    this.waveMemberByName.forEach((object) => {
      object._deallocateClass();
    });
    this.messageQueue._deallocateClass();
    this.resetContainers();
    this.resources.dispose();
  }

  static _deallocateStatic(): void {
    PolygonMap.currentMap?._deallocateClass();
    PolygonMap.currentMap = null;
    level.current = null;
  }
}

const getDepth = ({ collider, position }: MapButton) => (collider ?? { position }).position.z;

registerStatics({
  name: "PolygonMap",
  phase: "level",
  _initStatic: () => PolygonMap.guiCameraPoint.setXY(-2713, -737),
  _deallocateStatic: PolygonMap._deallocateStatic,
});
