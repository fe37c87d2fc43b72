import { BoundingBoxAttachment } from "../../skeletal/attachments/BoundingBoxAttachment.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { Rect } from "../geometry/Rect.ts";
import { type AnimatedObject, Animation } from "./Animation.ts";

/** Slot and attachment by which a skeleton says how large its figure is. */
const SIZE_BOX = "boundingbox";

/** An object drawn by a skeleton that follows it. */
export class SkeletonAnimation extends Animation {
  declare readonly owner: AnimatedObject;
  override readonly gameSkeleton: GameSkeleton;
  readonly rootBone: Bone | null;
  /** The figure's box at the place given to `updateBoundingRect`. */
  readonly boundsRect = new Rect();
  private boxMinX = 0;
  private boxMaxX = 0;
  private boxMinY = 0;
  private boxMaxY = 0;

  constructor(owner: AnimatedObject, source: SkeletonResources | GameSkeleton) {
    super(owner);
    this.gameSkeleton = source instanceof GameSkeleton ? source : new GameSkeleton(owner, source);
    this.gameSkeleton.setListener(owner);
    this.rootBone = this.gameSkeleton.skeleton.getRootBone();
    this.updateFrame();
    this.measureBox();
  }

  private measureBox(): void {
    const { skeleton } = this.gameSkeleton;
    const slot = skeleton.lookupSlot(SIZE_BOX);
    const box = slot && skeleton.getAttachmentByIndex(slot.data.index, SIZE_BOX);
    if (!(box instanceof BoundingBoxAttachment)) return;
    const xs = box.vertices.filter((_, index) => index % 2 === 0);
    const ys = box.vertices.filter((_, index) => index % 2 === 1);
    this.boxMinX = Math.min(...xs);
    this.boxMaxX = Math.max(...xs);
    this.boxMinY = Math.min(...ys);
    this.boxMaxY = Math.max(...ys);
    this.boundsRect.setBounds(
      this.boxMinX,
      this.boxMinY,
      this.boxMaxX - this.boxMinX,
      this.boxMaxY - this.boxMinY,
    );
  }

  /** 0 for a skeleton that doesn't say how large it is. */
  override getWidth(): number {
    return Math.trunc(this.boxMaxX - this.boxMinX);
  }

  override getHeight(): number {
    return Math.trunc(this.boxMaxY - this.boxMinY);
  }

  override setAnimation(id: number, restart: boolean, loops: number): void {
    if (id !== this.currentAnimation || restart) {
      this.gameSkeleton.setAnimation(id, loops);
      this.loopCount = loops;
    }
    this.currentAnimation = id;
  }

  /** For a figure that comes into view with this animation, such as one from a pool. */
  begin(id: number, loops: number): void {
    this.currentAnimation = id;
    this.loopCount = loops;
    this.gameSkeleton.begin(id, loops);
  }

  override comeBack(): void {
    this.placeSkeleton(this.owner.position, this.owner.rotation);
    if (this.currentAnimation !== 0) this.gameSkeleton.beginAnew(this.currentAnimation, this.loopCount);
  }

  /** The play that is running counts against the new number. */
  override setLoopCount(loops: number): void {
    this.loopCount = loops;
    this.gameSkeleton.loopCount = loops;
  }

  override updateFrame(): void {
    const { position, rotation } = this.owner;
    this.setSkeletonTransform(position, rotation);
  }

  override advance(frameSkip: number): void {
    const { position, rotation } = this.owner;
    this.placeSkeleton(position, rotation);
    this.gameSkeleton.updateWithFrameSkip(frameSkip);
  }

  /** Puts the skeleton there and moves it on by one step. */
  override setSkeletonTransform(place: Readonly<{ x: number; y: number }>, rotation: number): void {
    this.placeSkeleton(place, rotation);
    this.gameSkeleton.updateWithFrameSkip(this.owner.animationFrameSkip);
  }

  /** For every figure in every step: fractions that are handed on from call to call would be garbage. */
  private placeSkeleton(place: Readonly<{ x: number; y: number }>, rotation: number): void {
    const { skeleton } = this.gameSkeleton;
    skeleton.x = place.x;
    skeleton.y = place.y;
    if (this.rootBone) this.rootBone.rotation = rotation;
  }

  override updateBoundingRect(x: number, y: number): void {
    const { boundsRect, rootBone } = this;
    boundsRect.setBounds(
      x + this.boxMinX,
      y + this.boxMinY,
      this.boxMaxX - this.boxMinX,
      this.boxMaxY - this.boxMinY,
    );
    if (rootBone) boundsRect.setScale(rootBone.scaleX, rootBone.scaleY);
  }

  override deallocate(): void {
    this.gameSkeleton.dispose();
  }
}
