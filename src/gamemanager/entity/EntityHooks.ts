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

/** What subclasses may fill in. Nothing here does anything by itself. */
export abstract class EntityHooks extends EntityState {
  /** The object's own step. */
  abstract update(): void;
  abstract paint(batch: Batch, camera: Point): void;

  /** Where the object's effects are seen; none where nothing would draw them. */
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
  /** Others that it has made for itself. They begin anew when it does; it brings them into the level, too. */
  getAttendants(): readonly Entity[] {
    return [];
  }
  /** The object and its parts have their first values again, and it is about to enter the level once more. */
  comeBack(): void {}
  /** Makes a pooled object as good as new. */
  resetEntity(): void {}
  /** Lets go of what the object has loaded. */
  deallocate(): void {}
  /** Lets go of animation and collision. */
  deallocateComponents(): void {}
  clearCollisionCache(): void {}
  /** A scene turns the object over: 1 shows it as it was made, -1 mirrored. */
  setDrawScale(_scale: number): void {}

  /** From now on, only the parent says whether the object is hidden. */
  forgetHideConditions(): void {}

  /** A collider of the level names this object as its owner. */
  setCollider(_collider: CollisionPoly): void {}
  /** Where the player is hidden by this object. */
  attachOverlap(_outline: CollisionPoly): void {}

  paintDebug(_batch: Batch, _camera: Point): void {}
  paintFromCache(_batch: Batch, _camera: Point): void {}
  paintOverlay(_batch: Batch): void {}
  paintTrail(_batch: Batch, _camera: Point): void {}

  /** Damage, death and other news; the codes belong to whoever sends them. */
  onExternalEvent(_code: number, _source: Entity): void {}
  onMapEvent(_code: number): void {}
  onCinematicStart(_cinematic: Cinematic): void {}
  /** The object has played its part in the cinematic, or has waited for the end of it. */
  onCinematicEnd(_cinematic: Cinematic): void {}
  tutorialPointerPressed(_pointer: number, _x: number, _y: number): void {}
  tutorialPointerReleased(_pointer: number, _x: number, _y: number): void {}

  onAnimationSwitched(_previousId: number, _nextId: number): void {}
  onVFXSpawned(_effect: Entity): void {}
  /** The effect is over, whatever ended it. Let go of it: it is handed out again. Light and flames tell it as well. */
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

  /** Only such scenery gets steps. */
  changesByItself(): boolean {
    return false;
  }

  shouldUpdateObject(_rect: Rect): boolean {
    return true;
  }
  /**
   * Whether nothing but the camera's coming can make `shouldUpdateObject` true. Such objects cost nothing while they
   * are far away; whoever changes one then tells the level with `disturb`.
   */
  canRest(): boolean {
    return false;
  }
  shouldRemove(): boolean {
    return this.removeFlag;
  }
  /** False for what works for the whole map, such as a manager of waves: it stays wherever its record puts it. */
  shouldRemoveFromGrid(): boolean {
    return true;
  }
  shouldAddGameObjectToCell(): boolean {
    return this.gameObject?.collision != null;
  }
  /** Players and whoever flies with them; everything else is gone when it has left the map. */
  mayLeaveMap(): boolean {
    return false;
  }
  /** Whether the object goes when its parent goes. */
  removeWithParent(): boolean {
    return true;
  }
  areObjectBoundsInsideRect(_rect: Rect): boolean {
    return true;
  }
  isColliding(_collision: Collision): boolean {
    return false;
  }

  /** The textured faces that the object is made of, when it is drawn so. */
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
