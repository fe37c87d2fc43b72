/*
 * Gives the objects on a map one narrow way to reach the map, its camera and the surrounding game.
 * Lookups and changes of cells go straight to the `PolygonMap`, while most effects are passed to
 * optional hooks in `levelParts`. A missing grid, camera or hook is tolerated: the call then does
 * nothing, or returns null or an empty list. Objects that move or change outside their normal step
 * must be reported here, so that they are woken and found in the right cells.
 */
import type { Bone } from "../../skeletal/Bone.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { HealthBar } from "../entity/BigHealthBars.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type {
  CameraSettings,
  DebrisManager,
  EntityPath,
  EntitySwitch,
  EntityWorld,
  EventSpawner,
} from "../entity/EntityWorld.ts";
import { GameGlobals } from "../GameGlobals.ts";
import type { Point } from "../geometry/Point.ts";
import { PermanenceManager } from "../permanence/PermanenceManager.ts";
import { Environment } from "./Environment.ts";
import { levelParts } from "./levelParts.ts";
import { mapCamera } from "./mapCamera.ts";
import { PathWay } from "./PathWay.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/** The map as its objects see it. Anything that belongs to the game on the map comes from `levelParts`. */
export class MapWorld implements EntityWorld {
  constructor(private readonly map: PolygonMap) {}

  entityByName(name: string): Entity | null {
    return this.map.entityByName.get(name);
  }

  switchByName(name: string): EntitySwitch | null {
    // The object is recognised by its method, not by its class. An object that has this name but
    // no `switchOn` gives null, just like an unknown name.
    const entity = this.entityByName(name);
    return entity && "switchOn" in entity ? (entity as Entity & EntitySwitch) : null;
  }

  spawnerByName(name: string): EventSpawner | null {
    const entity = this.entityByName(name);
    return entity && "restart" in entity ? (entity as Entity & EventSpawner) : null;
  }

  addEntity(entity: Entity): void {
    this.map.addEntity(entity);
    // An object without a name joins the map, too, but can't be found by `entityByName`.
    if (entity.name) this.map.entityByName.put(entity.name, entity);
  }

  disturb(entity: Entity): void {
    const { entities, staticEntities } = this.map;
    // Scenery isn't visited in every step. To remove a piece of it, add it to the objects that the next step visits.
    if (entity.shouldRemove() && staticEntities.delete(entity)) entities.add(entity);
    // A piece that was just handed over to `entities` is no longer scenery, so this leaves its
    // cells alone.
    this.moveScenery(entity);
    entities.wake(entity);
  }

  /** Sorts scenery into its new cells. False if the object isn't scenery. */
  private moveScenery(entity: Entity): boolean {
    const { staticEntities, grid } = this.map;
    if (!staticEntities.has(entity)) return false;
    // The bounds must be current before the grid sorts the object by them.
    entity.updateObjectBounds();
    grid?.moveStaticEntity(entity);
    return true;
  }

  refreshGridCells(entity: Entity): void {
    // Scenery comes first, so it is moved even if it has no `gameObject`. Other objects without
    // one have nothing to sort.
    if (this.moveScenery(entity) || !entity.gameObject) return;
    // The object isn't scenery at this point, so this call only wakes it.
    this.disturb(entity);
    // The object leaves its cells while it still has its old bounds, and enters the new cells
    // after the update.
    this.map.grid?.removeFromCells(entity);
    entity.updateObjectBounds();
    this.map.grid?.addToCells(entity);
  }

  refreshColliderCells(collider: CollisionPoly): void {
    this.map.grid?.addCollider(collider);
  }

  /**
   * Each call creates a follower state of its own on the shared line, and already aims the owner's
   * velocity at its first target corner. The owner's position and its `path` field stay as they
   * are, so the caller must keep the result and have it move the owner. An unknown name gives
   * null.
   */
  followPath(owner: Entity, pathName: string): EntityPath | null {
    const line = this.map.paths.get(pathName);
    return line && new PathWay(line, owner);
  }

  getCameraSettings(): readonly CameraSettings[] {
    return mapCamera.current?.getCameraSettings() ?? [];
  }

  setCameraNode(name: string): void {
    mapCamera.current?.setCameraNode(name);
  }

  setCameraTarget(name: string): void {
    mapCamera.current?.setCameraTarget(name);
  }

  vibrate(milliseconds: number): void {
    GameGlobals.vibrate(milliseconds);
  }

  createHealthBar(owner: Entity, kind: string, position: Point): HealthBar | null {
    // Null can mean that the hook isn't set or that it made nothing. Callers must cope with both,
    // as with the other create methods.
    return levelParts.createHealthBar?.(owner, kind, position) ?? null;
  }

  createParachute(record: EntityMapInfo): Entity | null {
    return levelParts.createParachute?.(record) ?? null;
  }

  createPowerUp(record: EntityMapInfo): Entity | null {
    return levelParts.createPowerUp?.(record) ?? null;
  }

  createDebrisManager(owner: Entity): DebrisManager | null {
    return levelParts.createDebrisManager?.(owner) ?? null;
  }

  addBubbleGenerator(owner: Entity, bone: Bone): void {
    levelParts.addBubbleGenerator?.(owner, bone);
  }

  spawnPermanentParticles(owner: Entity, description: string): void {
    PermanenceManager.spawnFromAnimationEvent(owner, description);
  }

  isUnderWater(): boolean {
    return this.map.environment === Environment.WATER;
  }

  fadeOut(): void {
    levelParts.fadeOut?.();
  }

  showWarning(target: Entity): void {
    levelParts.showWarning?.(target);
  }

  setEnemyBlink(blink: boolean): void {
    levelParts.setEnemyBlink?.(blink);
  }
}
