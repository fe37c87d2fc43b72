import { BoundingBoxAttachment } from "../../skeletal/attachments/BoundingBoxAttachment.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { Edges } from "../geometry/Edges.ts";
import { Rect } from "../geometry/Rect.ts";
import { type AnimatedObject, Animation } from "./Animation.ts";

/** Name of the slot and the attachment that say how large a skeleton's figure is. */
const SIZE_BOX = "boundingbox";

/** Draws an object with a skeleton that follows it. */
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

  /** Returns 0 if the skeleton doesn't say how large it is. */
  override getWidth(): number {
    return Math.trunc(this.boxMaxX - this.boxMinX);
  }

  override getHeight(): number {
    return Math.trunc(this.boxMaxY - this.boxMinY);
  }

  /** Writes where the figure's box lies, seen from its root. Skeletons are described with y going up. */
  copyBox(edges: Edges): void {
    edges.left = this.boxMinX;
    edges.right = this.boxMaxX;
    edges.top = -this.boxMaxY;
    edges.bottom = -this.boxMinY;
  }

  override setAnimation(id: number, restart: boolean, loops: number): void {
    if (id !== this.currentAnimation || restart) {
      this.gameSkeleton.setAnimation(id, loops);
      this.loopCount = loops;
    }
    this.currentAnimation = id;
  }

  /** Starts an animation on a figure that has just appeared, such as one from a pool. */
  begin(id: number, loops: number): void {
    this.currentAnimation = id;
    this.loopCount = loops;
    this.gameSkeleton.begin(id, loops);
  }

  override comeBack(): void {
    this.placeSkeleton(this.owner.position, this.owner.rotation);
    if (this.currentAnimation !== 0) this.gameSkeleton.beginAnew(this.currentAnimation, this.loopCount);
  }

  /** Sets how many times the animation plays, including the play that is running. */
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

  /** Puts the skeleton at a place, and moves it on by one step. */
  override setSkeletonTransform(place: Readonly<{ x: number; y: number }>, rotation: number): void {
    this.placeSkeleton(place, rotation);
    this.gameSkeleton.updateWithFrameSkip(this.owner.animationFrameSkip);
  }

  /**
   * Runs for every figure in every step. Sets the fields directly, because passing fractions on from call to call would
   * allocate memory.
   */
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
