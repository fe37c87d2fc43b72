import type { Batch } from "../../platform/graphics/Batch.ts";
import { Color } from "../../skeletal/Color.ts";
import type { Point } from "../Point.ts";

/** The outline by which an object touches others. Coordinates are those of the world; y runs down. */
export abstract class Collision {
  private static nextId = 1;

  readonly id = Collision.nextId++;
  layer = 0;
  readonly layerColour = new Color();
  name = "";

  /** Takes the shape that belongs to the current frame from the owner or the skeleton. */
  abstract update(): void;
  abstract paint(batch: Batch, camera: Point): void;
  abstract getLeft(): number;
  abstract getRight(): number;
  abstract getTop(): number;
  abstract getBottom(): number;
  abstract getIntersectionPoints(a: Point, b: Point): readonly Point[];
  abstract intersectsLine(a: Point, b: Point, edgeStart: Point, edgeEnd: Point, hit: Point): boolean;
  abstract getHorizontalExtent(y: number): number[] | null;
  abstract getVerticalExtent(x: number): number[] | null;
  abstract intersects(other: Collision): boolean;
  abstract isPointInside(x: number, y: number): boolean;

  getWidth(): number {
    return this.getRight() - this.getLeft();
  }
  getHeight(): number {
    return this.getBottom() - this.getTop();
  }
  getLineIntersections(a: Point, b: Point): readonly Point[] {
    return this.getIntersectionPoints(a, b);
  }
  setCollisionLayer(_name: string): void {}
  /** Stands the shape on a point; shapes that come from a skeleton stay as they are. */
  fitToAnimation(_point: Point, _scale: number): void {}
  deallocate(): void {}
  _deallocateClass(): void {}
}
