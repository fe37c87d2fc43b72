import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import type { Point } from "../Point.ts";

/** The bounding-box polygons of a skeleton: the exact hit areas of a drawn body, panel or button. */
export class CollisionSkeleton {
  constructor(readonly skeleton: Skeleton) {}

  /** Call it whenever the skeleton has taken a new pose. */
  update(): void {}
  paint(_batch: Batch, _camera: Point): void {}
  /** The name of the hit area at a point; empty when there is none. */
  getBoundingBoxNameAt(_x: number, _y: number): string {
    return "";
  }
  containsPoint(_x: number, _y: number): boolean {
    return false;
  }
  getWidth(): number {
    return 0;
  }
  getHeight(): number {
    return 0;
  }
  _deallocateClass(): void {}
}
