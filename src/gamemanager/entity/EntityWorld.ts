import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import type { HealthBar } from "./BigHealthBars.ts";
import type { Entity } from "./Entity.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";

/**
 * What objects need from the level around them. The classes behind these interfaces belong to higher folders,
 * so a game without level maps never loads them.
 */
export interface EntityWorld {
  entityByName(name: string): Entity | null;
  switchByName(name: string): EntitySwitch | null;
  spawnerByName(name: string): EventSpawner | null;
  addEntity(entity: Entity): void;
  /** Something has changed an object that may be resting far from the camera. */
  disturb(entity: Entity): void;
  /** Sorts an object that has moved into the cells that it now covers. */
  refreshGridCells(entity: Entity): void;
  refreshColliderCells(collider: CollisionPoly): void;
  /** Sets the object off along a named path of the level; null when there is no such path. */
  followPath(owner: Entity, pathName: string): EntityPath | null;
  /** Lets pieces fly off an object that stay in the level for a while. */
  spawnPermanentParticles(owner: Entity, description: string): void;
  createHealthBar(owner: Entity, kind: string, position: Point): HealthBar | null;
  createParachute(record: EntityMapInfo): Entity | null;
  createPowerUp(record: EntityMapInfo): Entity | null;
  createDebrisManager(owner: Entity): DebrisManager | null;
  isUnderWater(): boolean;
  addBubbleGenerator(owner: Entity, bone: Bone): void;
  fadeOut(): void;
  /** Points the player to a danger. */
  showWarning(target: Entity): void;
  setEnemyBlink(blink: boolean): void;
  vibrate(milliseconds: number): void;
  /** The settings of the camera node that rules now, in use and as stored; none without such a node. */
  getCameraSettings(): readonly CameraSettings[];
  setCameraNode(name: string): void;
  /** Follows an object, or the player for "Player". */
  setCameraTarget(name: string): void;
}

/** The level being played; null in menus and in races. */
export const level: { current: EntityWorld | null } = { current: null };

/** A switch that a key of an animation turns on. */
export interface EntitySwitch {
  switchOn(): void;
}

/** A source of projectiles that a key of an animation sets off. */
export interface EventSpawner {
  /** Fires its first projectile in the next step. */
  restart(): void;
}

export interface EntityPath {
  readonly bounds: Rect;
  overlapsRect(rect: Rect): boolean;
  /** Puts its owner on the path again, at the corner that is nearest. */
  startOnPath(): void;
  /** One step: its owner's speed counts, and its velocity tells the way afterwards. */
  moveFollower(): void;
  changeDirection(direction: string): void;
  reverseDirection(): void;
  /** 1 goes on in the order of the corners. */
  setDirection(direction: 1 | -1): void;
  /** Puts its owner back to where it began. */
  resetToStart(): void;
  /** Turns its owner towards the point of the path that is due next. */
  aimAtTargetVertex(): void;
  paintDebug(batch: Batch, camera: Point): void;
}

/** Where the camera keeps its target, and how. Null leaves a setting as the last camera node had it. */
export interface CameraSettings {
  offsetX: number | null;
  offsetY: number | null;
  lerp: number | null;
  scaleMax: number | null;
  isTrapPlayerX: boolean;
  isTrapPlayerY: boolean;
  /** 1 locks, -1 doesn't. */
  lockScrollX: 1 | -1 | null;
  lockScrollY: 1 | -1 | null;
  scrollFunction: "scrollOnGround" | "scrollAlways" | null;
}

/** Throws off parts of a figure that breaks. */
export interface DebrisManager {
  registerBones(list: string): void;
  throwDebris(list: string): void;
}

/** A group of objects that come and go together; its members are never culled. */
export interface Wave {
  /** A member has come, or is gone; the codes belong to the game. */
  onExternalEvent(code: number, member: Entity): void;
}

export interface Cinematic {
  readonly uniqueId: number;
  /** An object that hears of the cinematic's script in place of the actor. */
  readonly target: Entity | null;
  stop(): void;
  /** The actor has played his part of this pass. */
  onActorFinished(actor: Entity): void;
  removeActor(actor: Entity): void;
  overlapsRect(rect: Rect): boolean;
}

export interface CinematicEventListener {
  cinematicEnded(actor: Entity): void;
}

/** The timelines that move one actor through one cinematic. */
export interface EntityTimeLineManager {
  actor: Entity | null;
  readonly cinematic: Cinematic;
  readonly timelines: readonly CinematicEventListener[];
  /** The time in frames, of which 60 make a second. It runs backwards with direction -1 and stands with 0. */
  readonly currentFrame: number;
  direction: 1 | 0 | -1;
  speed: number;
  readonly length: number;
  /** How far the texture moves between its first two keys; null when it doesn't move. */
  readonly uvSpan: number | null;
  restart(): void;
  advance(): void;
}

export interface EntityListener {
  onEntityCreated(entity: Entity): void;
  onEntityRemoved(entity: Entity): void;
}
