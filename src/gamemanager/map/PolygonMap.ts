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

/** What a map is for: a screen of the menus, a level to play, or the patterns of the player's guns. */
export const MapType = { GUI: 100, LEVEL: 101, PLAYER_GUNS: 102 } as const;

/** A map with everything on it. `loadMap` fills it. */
export class PolygonMap extends MapQueries {
  /** The map that is played or shown. */
  static currentMap: PolygonMap | null = null;
  /** Every named object. Of two with one name, the later one counts. */
  static readonly entityByName = new DictionaryKeyValue<string, Entity>();
  /** Objects that come when their wave does. */
  static readonly waveMemberByName = new DictionaryKeyValue<string, GameObject>();
  /** Where the screen's top left corner lies in menus. */
  static readonly guiCameraPoint = new Point(-2713, -737);
  static readonly updateRect = mapRects.update;
  static readonly paintRect = mapRects.paint;
  static readonly soundRect = mapRects.sound;
  static readonly objectRemoveRect = mapRects.objectRemove;
  static readonly bulletRemoveRect = mapRects.bulletRemove;

  mapType: number = MapType.LEVEL;
  mapPaths: readonly string[] = [];
  /** What the map says of itself. */
  readonly mapInfo = new DictionaryKeyValue<string, string>();
  /** A map that doesn't tell leaves it as it was. */
  environment: Environment = Environment.UNKNOWN;
  /** Where the map lies in the world. */
  readonly bounds = new Rect();
  /** The world point at the screen's top left corner; painting subtracts it. */
  readonly cameraPoint = new Point();
  /** Where that was before the last step. */
  readonly previousCameraPoint = new Point();
  /** How far past the screen enemies and projectiles may fly, as a factor on the screen's size. */
  objectRemoveScale = 1.2;

  /** Everything that moves or thinks. */
  readonly entities = new MapEntities();
  /** Scenery: the grid finds what of it is near the camera. */
  readonly staticEntities = new Set<Entity>();
  /** Whatever can be touched. */
  readonly gameObjects = new Set<GameObject>();
  /** The enemies that the map itself has placed. */
  readonly enemies = new Set<Entity>();
  readonly colliders = new Set<CollisionPoly>();
  readonly paths = new DictionaryKeyValue<string, PathLine>();
  /** What takes clicks in menus. */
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

  /** One step of everything near the camera. */
  update(): void {
    this.frame.update();
  }

  /** For a level, after `update`. */
  lateUpdate(): void {
    this.messageQueue.update();
  }

  paint(batch: Batch): void {
    this.frame.paint(batch);
  }

  /** The part of a menu that lies on the screen. */
  paintGUI(batch: Batch): void {
    this.frame.paintGUI(batch);
  }

  /** The button in front at a place on the screen: of two at one depth, the later one. */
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

  /** What lies on the screen in a level. */
  paintOverlays(): void {
    this.messageQueue.paint();
  }

  /** Gives an object its step, unless it has had it. */
  updateOnce(entity: Entity): void {
    this.frame.updateOnce(entity);
  }

  /** Shows an object in this step's picture; once, however often it is asked for. */
  addToDrawList(entity: Entity): void {
    this.frame.addToDrawList(entity);
  }

  /** For an object that is being painted: `paintFromCache` runs when everything else is painted. */
  addToCacheDrawList(entity: Entity): void {
    this.frame.addToCacheDrawList(entity);
  }

  /** Brings in an object that was made while the map is played; its first step is the next one. */
  addEntity(entity: Entity): void {
    this.entities.add(entity);
    this.grid?.addToCells(entity);
  }

  /** Tells every object; the codes belong to whoever sends them. */
  broadcastEvent(code: number): void {
    for (const entity of this.entities) entity.onMapEvent(code);
  }

  /** Takes everything off the map. The objects of an earlier load belong to the view that had it loaded. */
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
