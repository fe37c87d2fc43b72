import type { Batch } from "../../platform/graphics/Batch.ts";
import type { GameObject } from "../GameObject.ts";
import type { Point } from "../Point.ts";
import { Collision } from "./Collision.ts";

/** An upright box around an object, as large as its animation. */
export class CollisionAABB extends Collision {
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;

  /** The shrink is taken off the width and height in percent, half on each side; negative values add. */
  constructor(
    readonly owner: GameObject,
    public shrinkPercentX = 0,
    public shrinkPercentY = 0,
  ) {
    super();
  }

  override update(): void {}
  override paint(_batch: Batch, _camera: Point): void {}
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
  override getIntersectionPoints(_a: Point, _b: Point): readonly Point[] {
    return [];
  }
  override intersectsLine(_a: Point, _b: Point, _edgeStart: Point, _edgeEnd: Point, _hit: Point): boolean {
    return false;
  }
  override getHorizontalExtent(_y: number): number[] | null {
    return [this.left, this.right];
  }
  override getVerticalExtent(_x: number): number[] | null {
    return [this.top, this.bottom];
  }
  override intersects(_other: Collision): boolean {
    return false;
  }
  override isPointInside(_x: number, _y: number): boolean {
    return false;
  }
}
