import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { SkeletonAnimation } from "../animation/SkeletonAnimation.ts";
import type { Collision } from "../collisions/Collision.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import type { Timer } from "../Timer.ts";
import { Utility } from "../Utility.ts";
import { Entity } from "./Entity.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import { type DebrisManager, level } from "./EntityWorld.ts";
import { isLedNear } from "./family.ts";

/** The event that tells an object to take the damage of the source that has hit it. */
export const TAKE_DAMAGE = 10;

/** An object that takes part in collisions. */
export abstract class GameObject extends Entity {
  collision: Collision | null = null;
  /** A second skeleton, which only some objects have. */
  secondaryAnimation: SkeletonAnimation | null = null;
  debrisManager: DebrisManager | null = null;
  /** 1 faces right, -1 faces left. */
  facing = 1;
  moveDirection = 1;
  /** Runs while a member of a wave is outside the screen. When it ends, the member is removed. */
  offScreenTimer: Timer | null = null;
  /** How far the object has come in a race. */
  progress = 0;

  constructor(typeId: number, record: EntityMapInfo | null = null) {
    super(record);
    this.typeId = typeId;
    this.gameObject = this;
    if (!record) return;
    this.facing = Utility.sign(record.scale.x);
    this.setScaleXY(Math.abs(record.scale.x), Math.abs(record.scale.y));
  }

  /** Prepares an object that is new or comes from a pool. */
  initialize(): void {}
  /** Runs when the object touches another one. The engine ignores the result. */
  abstract onCollision(other: GameObject): boolean;
  resetGameObject(): void {}

  takeDamage(_source: Entity, _amount: number): void {}

  /** False if shots pass through the object at the moment. */
  isHittable(): boolean {
    return true;
  }

  override onExternalEvent(code: number, source: Entity): void {
    if (code === TAKE_DAMAGE) this.takeDamage(source, source.damage);
  }

  /** Sorts the object that has come furthest to the front. */
  compareTo(other: GameObject): number {
    return other.progress - this.progress;
  }

  override isColliding(collision: Collision): boolean {
    return this.collision?.intersects(collision) ?? false;
  }

  override clearCollisionCache(): void {
    this.collision?.clearHits();
  }

  override updateObjectBounds(): void {
    const size = this.animation ?? this.collision;
    if (!size) return;
    const { edges, position, measures } = this;
    const halfWidth = (size.getWidth() * measures.scaleX) / 2;
    const halfHeight = (size.getHeight() * measures.scaleY) / 2;
    edges.left = position.x - halfWidth;
    edges.right = position.x + halfWidth;
    edges.top = position.y - halfHeight;
    edges.bottom = position.y + halfHeight;
  }

  override areObjectBoundsInsideRect(rect: Rect): boolean {
    const { left, right, top, bottom } = this.edges;
    return left < rect.right && right > rect.left && top < rect.bottom && bottom > rect.top;
  }

  /**
   * True for members of a wave, and for objects that are near the camera themselves, or whose parent, path or cinematic
   * is.
   */
  override shouldUpdateObject(rect: Rect): boolean {
    return this.wave !== null || isLedNear(this, rect) || this.areObjectBoundsInsideRect(rect);
  }

  /** Objects that override `shouldUpdateObject` may have their own reasons to wake up, so they can't rest. */
  override canRest(): boolean {
    const hasOwnTest = this.shouldUpdateObject !== GameObject.prototype.shouldUpdateObject;
    return !hasOwnTest && !this.wave && !this.cinematicManager;
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (dx === 0 && dy === 0 && angle === 0) return;
    super.updateFromParent(dx, dy, angle, sine, cosine);
    this.collision?.update();
  }

  override onDestroyCleanup(): void {
    if (this.animation) this.animation.currentAnimation = 0;
  }

  override resetEntity(): void {
    this.resetGameObject();
  }

  override deallocateComponents(): void {
    this.animation?.deallocate();
    this.collision?.deallocate();
    this.secondaryAnimation?.deallocate();
  }

  protected override deallocateOwn(): void {
    // Call this first, while the skeleton still exists, so that its sounds can be stopped.
    super.deallocateOwn();
    this.animation?._deallocateClass();
    this.secondaryAnimation?._deallocateClass();
    this.collision?._deallocateClass();
    this.animation = null;
    this.secondaryAnimation = null;
    this.collision = null;
  }

  /** Lets bubbles rise from an object with a "bubbles" bone, if the level is under water. */
  addBubbleGenerator(): void {
    if (this.isGUIEntity || !level.current?.isUnderWater()) return;
    const bone = this.gameSkeleton?.skeleton.findBone("bubbles");
    if (bone) level.current.addBubbleGenerator(this, bone);
  }

  /** Registers the bones that can fly off. Events named "debris" list them. */
  registerDebris(): void {
    for (const event of this.gameSkeleton?.skeleton.data.events ?? []) {
      if (!event.name.includes("debris")) continue;
      this.debrisManager ??= level.current?.createDebrisManager(this) ?? null;
      this.debrisManager?.registerBones(event.stringValue ?? "");
    }
  }

  paintDebugText(batch: Batch, text: string, offsetY: number, camera: Point): void {
    Bitmap.drawStringRedRelative(batch, text, this.position.x, this.position.y + offsetY, camera);
  }
}
