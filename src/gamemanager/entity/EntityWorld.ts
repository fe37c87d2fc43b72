import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import type { HealthBar } from "./BigHealthBars.ts";
import type { Entity } from "./Entity.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";

/**
 * What objects need from their level. The classes behind these interfaces belong to higher folders, so a game without
 * level maps never loads them.
 */
export interface EntityWorld {
  entityByName(name: string): Entity | null;
  switchByName(name: string): EntitySwitch | null;
  spawnerByName(name: string): EventSpawner | null;
  addEntity(entity: Entity): void;
  /** Wakes an object that was changed, because it may be resting far from the camera. */
  disturb(entity: Entity): void;
  /** Sorts an object that has moved into its new cells. */
  refreshGridCells(entity: Entity): void;
  refreshColliderCells(collider: CollisionPoly): void;
  /** Lets an object follow a named path of the level. Returns null if there is no such path. */
  followPath(owner: Entity, pathName: string): EntityPath | null;
  /** Lets pieces fly off an object. They stay in the level for a while. */
  spawnPermanentParticles(owner: Entity, description: string): void;
  createHealthBar(owner: Entity, kind: string, position: Point): HealthBar | null;
  createParachute(record: EntityMapInfo): Entity | null;
  createPowerUp(record: EntityMapInfo): Entity | null;
  createDebrisManager(owner: Entity): DebrisManager | null;
  isUnderWater(): boolean;
  addBubbleGenerator(owner: Entity, bone: Bone): void;
  fadeOut(): void;
  /** Shows the player where a danger is. */
  showWarning(target: Entity): void;
  setEnemyBlink(blink: boolean): void;
  vibrate(milliseconds: number): void;
  /**
   * The settings of the current camera node, first those in use, then the stored ones. Empty if there is no camera
   * node.
   */
  getCameraSettings(): readonly CameraSettings[];
  setCameraNode(name: string): void;
  /** Makes the camera follow the object with this name, or the player for "Player". */
  setCameraTarget(name: string): void;
}

/** The current level, or null in menus and races. */
export const level: { current: EntityWorld | null } = { current: null };

/** A switch that an event of an animation can turn on. */
export interface EntitySwitch {
  switchOn(): void;
}

/** A source of projectiles that an event of an animation can start. */
export interface EventSpawner {
  /** Fires its first projectile in the next step. */
  restart(): void;
}

export interface EntityPath {
  readonly bounds: Rect;
  overlapsRect(rect: Rect): boolean;
  /** Puts the owner on the path again, at the nearest corner. */
  startOnPath(): void;
  /** Moves the owner by one step, at its own speed, and sets its velocity to the direction of the path. */
  moveFollower(): void;
  changeDirection(direction: string): void;
  reverseDirection(): void;
  /** 1 follows the corners in their order, -1 goes the other way. */
  setDirection(direction: 1 | -1): void;
  /** Puts the owner back to where it started. */
  resetToStart(): void;
  /** Sets the owner's velocity towards the next corner of the path. */
  aimAtTargetVertex(): void;
  paintDebug(batch: Batch, camera: Point): void;
}

/** Where the camera keeps its target on the screen, and how. Null keeps the value of the previous camera node. */
export interface CameraSettings {
  offsetX: number | null;
  offsetY: number | null;
  lerp: number | null;
  scaleMax: number | null;
  isTrapPlayerX: boolean;
  isTrapPlayerY: boolean;
  /** 1 locks the scrolling, -1 unlocks it. */
  lockScrollX: 1 | -1 | null;
  lockScrollY: 1 | -1 | null;
  scrollFunction: "scrollOnGround" | "scrollAlways" | null;
}

/** Throws off parts of a figure that breaks. */
export interface DebrisManager {
  registerBones(list: string): void;
  throwDebris(list: string): void;
}

/** A group of objects that enter and leave the level together. They are updated even far from the camera. */
export interface Wave {
  /** Runs when a member has entered the level or has left it. The game defines the codes. */
  onExternalEvent(code: number, member: Entity): void;
}

export interface Cinematic {
  readonly uniqueId: number;
  /** If set, this object receives the cinematic's script actions instead of the actor. */
  readonly target: Entity | null;
  stop(): void;
  /** The actor has finished this run of the cinematic. */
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
  /** The time in frames, 60 for each second. It runs backwards if `direction` is -1, and stops if it is 0. */
  readonly currentFrame: number;
  direction: 1 | 0 | -1;
  speed: number;
  readonly length: number;
  /** How far the texture moves between its first two keyframes, or null if it doesn't move. */
  readonly uvSpan: number | null;
  restart(): void;
  advance(): void;
}

export interface EntityListener {
  onEntityCreated(entity: Entity): void;
  onEntityRemoved(entity: Entity): void;
}
