import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { LinkedList } from "../../platform/collections/LinkedList.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Entity } from "../entity/Entity.ts";
import { level } from "../entity/EntityWorld.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import type { Grid } from "./Grid.ts";
import { initializeEntities, loadMap } from "./loadMap.ts";
import { MapFrame } from "./MapFrame.ts";
import { MapResources } from "./MapResources.ts";
import { MapWorld } from "./MapWorld.ts";
import { mapRects } from "./mapRects.ts";
import type { PathLine } from "./PathLine.ts";

/** What a map is for: a screen of the menus, a level to play, or the patterns of the player's guns. */
export const MapType = { GUI: 100, LEVEL: 101, PLAYER_GUNS: 102 } as const;

/** A loaded map with everything on it. */
export class PolygonMap {
  /** The map that is played or shown. */
  static currentMap: PolygonMap | null = null;
  /** Every named object. Of two with one name, the later one counts. */
  static entityByName = new DictionaryKeyValue<string, Entity>();
  /** Where the screen's top left corner lies in menus. */
  static readonly guiCameraPoint = new Point(-2713, -737);

  static readonly updateRect = mapRects.update;
  static readonly paintRect = mapRects.paint;
  static readonly soundRect = mapRects.sound;
  static readonly objectRemoveRect = mapRects.objectRemove;
  static readonly bulletRemoveRect = mapRects.bulletRemove;

  mapType: number = MapType.LEVEL;
  mapPaths: readonly string[] = [];
  /** Everything that moves, thinks or can be touched. */
  readonly entities = new LinkedList<Entity>();
  /** Scenery: the grid finds what of it is near the camera. */
  readonly staticEntities = new ArrayList<Entity>();
  readonly paths = new DictionaryKeyValue<string, PathLine>();
  readonly gameObjects = new ArrayList<GameObject>();
  /** Where the map lies in the world. */
  readonly bounds = new Rect();
  /** The world point at the screen's top left corner; painting subtracts it. */
  readonly cameraPoint = new Point();
  /** Where that was before the last step. */
  readonly previousCameraPoint = new Point();
  /** What the map says of itself. */
  readonly mapInfo = new DictionaryKeyValue<string, string>();
  readonly resources = new MapResources();
  /** Null until a map with objects is loaded. */
  grid: Grid | null = null;
  private readonly frame = new MapFrame(this);

  get isLevel(): boolean {
    return this.mapType === MapType.LEVEL;
  }

  get entityByName(): DictionaryKeyValue<string, Entity> {
    return PolygonMap.entityByName;
  }

  /**
   * Reads the map files and makes their objects; "|GUI" behind a path marks the file of a menu. Call
   * `initializeEntities` afterwards. False when a file is missing: there is no map then.
   */
  loadMap(type: number, paths: readonly string[]): boolean {
    level.current = new MapWorld(this);
    return loadMap(this, type, paths);
  }

  /** Lets the objects find each other. */
  initializeEntities(): void {
    initializeEntities(this);
  }

  /** One step of everything near the camera. */
  update(): void {
    this.frame.update();
  }

  paint(batch: Batch): void {
    this.frame.paint(batch);
  }

  /** Brings in an object that was made while the map is played; its first step is the next one. */
  addEntity(entity: Entity): void {
    this.entities.add(entity);
    this.grid?.addToCells(entity);
  }

  _deallocateClass(): void {
    for (const entity of this.staticEntities) entity._deallocateClass();
    for (const entity of this.entities) entity._deallocateClass();
    this.clear();
    this.resources.dispose();
  }

  clear(): void {
    this.entities.clear();
    this.staticEntities.clear();
    this.gameObjects.clear();
    this.paths.clear();
    this.mapInfo.clear();
    this.bounds.reset();
    this.cameraPoint.setZero();
    this.grid = null;
  }

  static _deallocateStatic(): void {
    PolygonMap.currentMap?._deallocateClass();
    PolygonMap.currentMap = null;
    PolygonMap.entityByName.clear();
    level.current = null;
  }
}

registerStatics({
  name: "PolygonMap",
  phase: "level",
  place: 0,
  _deallocateStatic: PolygonMap._deallocateStatic,
});
