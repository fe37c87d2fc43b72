import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { levelStage, type Stage } from "../animation/Stage.ts";
import type { Collision } from "../collisions/Collision.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Point } from "../geometry/Point.ts";
import type { PolygonFace } from "../geometry/PolygonFace.ts";
import type { Rect } from "../geometry/Rect.ts";
import type { Entity } from "./Entity.ts";
import { EntityState } from "./EntityState.ts";
import { type Cinematic, level } from "./EntityWorld.ts";

/** Methods that subclasses can override. By default, none of them does anything. */
export abstract class EntityHooks extends EntityState {
  /** Runs once a step. */
  abstract update(): void;
  abstract paint(batch: Batch, camera: Point): void;

  /** Where the object's effects are drawn, or null if nothing would draw them. */
  get stage(): Stage | null {
    return level.current && levelStage;
  }

  onActivate(): void {}
  delayedUpdate(): void {}
  animationEvent(_event: Readonly<AnimationEvent>): void {}
  animationStateComplete(_animationId: number): void {}
  postUpdate(): void {}
  updateObjectBounds(): void {}
  updateBeforeCinematic(): void {}
  updateAfterCinematic(): void {}
  updateInsideEmptyObject(): void {}
  onDestroyCleanup(): void {}
  /** Returns other objects that this one has made for itself. They enter the level and are reset together with it. */
  getAttendants(): readonly Entity[] {
    return [];
  }
  /** Runs when the object is about to enter the level again, after its fields and parts got back their first values. */
  comeBack(): void {}
  /** Resets an object that comes from a pool. */
  resetEntity(): void {}
  /** Frees what the object has loaded. */
  deallocate(): void {}
  /** Frees the animation and the collision shape. */
  deallocateComponents(): void {}
  clearCollisionCache(): void {}
  /** A cinematic mirrors the object: 1 shows it as it was drawn, -1 mirrored. */
  setDrawScale(_scale: number): void {}

  /** From now on, only the parent decides whether the object is hidden. */
  forgetHideConditions(): void {}

  /** Runs when a collider of the level names this object as its owner. */
  setCollider(_collider: CollisionPoly): void {}
  /** Gives the object the outline in which it hides the player. */
  attachOverlap(_outline: CollisionPoly): void {}

  paintDebug(_batch: Batch, _camera: Point): void {}
  paintFromCache(_batch: Batch, _camera: Point): void {}
  paintOverlay(_batch: Batch): void {}
  paintTrail(_batch: Batch, _camera: Point): void {}

  /** Receives damage, death and other events. The sender defines the codes. */
  onExternalEvent(_code: number, _source: Entity): void {}
  onMapEvent(_code: number): void {}
  onCinematicStart(_cinematic: Cinematic): void {}
  /** The object has finished its part in the cinematic, or the cinematic has ended. */
  onCinematicEnd(_cinematic: Cinematic): void {}
  tutorialPointerPressed(_pointer: number, _x: number, _y: number): void {}
  tutorialPointerReleased(_pointer: number, _x: number, _y: number): void {}

  onAnimationSwitched(_previousId: number, _nextId: number): void {}
  onVFXSpawned(_effect: Entity): void {}
  /**
   * The effect has ended, for whatever reason. Drop all references to it, because it will be used again. Effects of
   * light and fire call this, too.
   */
  onVFXComplete(_effect: Entity, _animationId: number): void {}
  onVFXEvent(_effect: Entity, _event: Readonly<AnimationEvent>): void {}
  onAdditiveVFXComplete(effect: Entity, animationId: number): void {
    this.onVFXComplete(effect, animationId);
  }
  onAdditiveVFXEvent(_effect: Entity, _event: Readonly<AnimationEvent>): void {}
  onFireVFXComplete(effect: Entity, animationId: number): void {
    this.onVFXComplete(effect, animationId);
  }
  onFireVFXEvent(_effect: Entity, _event: Readonly<AnimationEvent>): void {}

  /** True if the object changes without being told to. Other scenery is never updated. */
  changesByItself(): boolean {
    return false;
  }

  shouldUpdateObject(_rect: Rect): boolean {
    return true;
  }
  /**
   * True if only a move of the camera can make `shouldUpdateObject` true. Such objects cost nothing while they are far
   * away, but code that changes one must tell the level by calling `disturb`.
   */
  canRest(): boolean {
    return false;
  }
  shouldRemove(): boolean {
    return this.removeFlag;
  }
  /**
   * False for objects that work for the whole map, such as a manager of waves. They keep the place that their record
   * gives them.
   */
  shouldRemoveFromGrid(): boolean {
    return true;
  }
  shouldAddGameObjectToCell(): boolean {
    return this.gameObject?.collision != null;
  }
  /** True for players and their companions. All other objects are removed when they leave the map. */
  mayLeaveMap(): boolean {
    return false;
  }
  /** True if the object is removed together with its parent. */
  removeWithParent(): boolean {
    return true;
  }
  areObjectBoundsInsideRect(_rect: Rect): boolean {
    return true;
  }
  isColliding(_collision: Collision): boolean {
    return false;
  }

  /** Returns the textured faces of an object that is drawn as polygons, otherwise null. */
  getDrawablePolygon(): readonly PolygonFace[] | null {
    return null;
  }

  getLeft(): number {
    return this.left;
  }
  getRight(): number {
    return this.right;
  }
  getTop(): number {
    return this.top;
  }
  getBottom(): number {
    return this.bottom;
  }
  halfWidth(): number {
    return 0;
  }
  halfHeight(): number {
    return 0;
  }
  getHeightOffset(): number {
    return this.halfHeight();
  }
}
