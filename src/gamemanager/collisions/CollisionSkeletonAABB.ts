import type { Batch } from "../../platform/graphics/Batch.ts";
import { BoundingBoxAttachment } from "../../skeletal/attachments/BoundingBoxAttachment.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import type { GameObject } from "../entity/GameObject.ts";
import type { Point } from "../geometry/Point.ts";
import { LARGEST_INT, SMALLEST_INT } from "../geometry/truncate.ts";
import { Utility } from "../Utility.ts";
import { Collision } from "./Collision.ts";
import { CollisionSkeletonBoundingBox } from "./CollisionSkeletonBoundingBox.ts";

/** The length of an extent: two values for each of four boxes. */
const EXTENT_SIZE = 8;

/**
 * A body with one upright box for each of its parts, which remembers the parts that were hit. A part is a slot with a
 * bounding box that has the same name as the slot.
 */
export class CollisionSkeletonAABB extends Collision {
  readonly boxes: CollisionSkeletonBoundingBox[] = [];
  /** The parts that were touched since the last `clearHits`. */
  readonly hitBoxes: CollisionSkeletonBoundingBox[] = [];

  /** The bounds around all boxes. They are inside out if there are no boxes. */
  private left = LARGEST_INT;
  private right = SMALLEST_INT;
  private top = LARGEST_INT;
  private bottom = SMALLEST_INT;

  constructor(skeleton: Skeleton, owner: GameObject) {
    super();
    owner.animation?.updateFrame();
    for (const slot of skeleton.slots) {
      const { name } = slot.data;
      const attachment = skeleton.getAttachmentByIndex(slot.data.index, name);
      if (!(attachment instanceof BoundingBoxAttachment)) continue;
      this.boxes.push(new CollisionSkeletonBoundingBox(owner, slot, attachment));
    }
    this.update();
  }

  override update(): void {
    for (let index = 0; index < this.boxes.length; index++) {
      const box = this.boxes[index]!;
      box.update();
      if (index === 0 || box.left < this.left) this.left = box.left;
      if (index === 0 || box.right > this.right) this.right = box.right;
      if (index === 0 || box.top < this.top) this.top = box.top;
      if (index === 0 || box.bottom > this.bottom) this.bottom = box.bottom;
    }
  }

  override getLeft(): number {
    return this.left;
  }

  override getRight(): number {
    return this.right;
  }

  override getTop(): number {
    return this.top;
  }

  override getBottom(): number {
    return this.bottom;
  }

  getBoundingBox(index: number): CollisionSkeletonBoundingBox | null {
    return this.boxes[index] ?? null;
  }

  getBoundingBoxIndex(name: string): number {
    return this.boxes.findIndex((box) => box.name === name);
  }

  override intersects(other: Collision): boolean {
    let isHit = false;
    for (let index = 0; index < this.boxes.length; index++) {
      const box = this.boxes[index]!;
      if (!box.intersects(other)) continue;
      if (!this.hitBoxes.includes(box)) this.hitBoxes.push(box);
      isHit = true;
    }
    return isHit;
  }

  override clearHits(): void {
    // Popping keeps the memory of the list, while setting its length to 0 would free it.
    while (this.hitBoxes.length > 0) this.hitBoxes.pop();
  }

  override isPointInside(x: number, y: number): boolean {
    for (const box of this.boxes) if (box.isPointInside(x, y)) return true;
    return false;
  }

  override cutSegment(a: Point, b: Point, hit: Point): boolean {
    let isCut = false;
    for (const box of this.boxes) if (box.cutSegment(a, b, hit)) isCut = true;
    return isCut;
  }

  override getIntersectionPoints(a: Point, b: Point): Point[] {
    return this.hitBoxes.flatMap((box) => box.getIntersectionPoints(a, b));
  }

  override getLineIntersections(a: Point, b: Point): Point[] {
    return this.boxes.flatMap((box) => box.getLineIntersections(a, b));
  }

  override intersectsLine(a: Point, b: Point, edgeStart: Point, edgeEnd: Point, hit: Point): boolean {
    let isCut = false;
    for (const box of this.hitBoxes) if (box.intersectsLine(a, b, edgeStart, edgeEnd, hit)) isCut = true;
    return isCut;
  }

  override getHorizontalExtent(y: number): number[] {
    const extent = makeExtent();
    for (const box of this.hitBoxes) CollisionSkeletonAABB.mergeExtents(extent, box.getHorizontalExtent(y));
    return extent;
  }

  override getVerticalExtent(x: number): number[] {
    const extent = makeExtent();
    for (const box of this.hitBoxes) CollisionSkeletonAABB.mergeExtents(extent, box.getVerticalExtent(x));
    return extent;
  }

  /** Copies values into the unused places of the target, until either of the two runs out. */
  static mergeExtents(target: number[], source: readonly number[]): void {
    let next = 0;
    for (let place = 0; place < target.length; place++) {
      if (target[place] !== Utility.LARGEST_FLOAT) continue;
      const value = source[next++];
      if (value === undefined || value === Utility.LARGEST_FLOAT) return;
      target[place] = value;
    }
  }

  override setCollisionLayer(name: string): void {
    for (const box of this.boxes) box.setCollisionLayer(name);
    super.setCollisionLayer(name);
  }

  override paint(batch: Batch, camera: Point): void {
    for (const box of this.boxes) box.paint(batch, camera);
  }
}

function makeExtent(): number[] {
  return new Array<number>(EXTENT_SIZE).fill(Utility.LARGEST_FLOAT);
}
