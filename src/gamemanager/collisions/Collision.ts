import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Color } from "../../skeletal/Color.ts";
import { Part } from "../entity/Part.ts";
import type { Point } from "../geometry/Point.ts";
import { CollisionLayers } from "./CollisionLayers.ts";

/** The outline of an object, which decides what the object touches. Coordinates are those of the world; y runs down. */
export abstract class Collision extends Part {
  private static nextId = 1;

  readonly id = Collision.nextId++;
  layer = CollisionLayers.getLayerIndex("defaultLayer");
  layerColour: Readonly<Color> = CollisionLayers.getLayerColor(this.layer);
  name = "";

  /** Updates the shape to the current frame of its owner or skeleton. */
  abstract update(): void;
  /** Draws the outline while the developers' collision display is on. */
  abstract paint(batch: Batch, camera: Point): void;
  abstract getLeft(): number;
  abstract getRight(): number;
  abstract getTop(): number;
  abstract getBottom(): number;
  /**
   * Cuts the segment from a to b off where it first meets the outline, by moving `hit` there. `hit` must start out at
   * b. True if the segment meets the outline.
   */
  abstract cutSegment(a: Point, b: Point, hit: Point): boolean;
  /**
   * Returns all places where the segment meets the outline. In code that runs every step, use `cutSegment`, which makes
   * no list.
   */
  abstract getIntersectionPoints(a: Point, b: Point): Point[];
  /** Does the same as `cutSegment`, and also writes the ends of the edge at which the segment is cut off. */
  abstract intersectsLine(a: Point, b: Point, edgeStart: Point, edgeEnd: Point, hit: Point): boolean;
  /** Returns where the horizontal line at y meets the shape. Unused places hold the largest float. */
  abstract getHorizontalExtent(y: number): readonly number[] | null;
  abstract getVerticalExtent(x: number): readonly number[] | null;
  abstract intersects(other: Collision): boolean;
  abstract isPointInside(x: number, y: number): boolean;

  getWidth(): number {
    return this.getRight() - this.getLeft();
  }

  getHeight(): number {
    return this.getBottom() - this.getTop();
  }

  /**
   * Does the same as `getIntersectionPoints`, but always for the whole shape, even if only some of its parts were hit.
   */
  getLineIntersections(a: Point, b: Point): Point[] {
    return this.getIntersectionPoints(a, b);
  }

  /** Forgets which of the shape's parts were hit. */
  clearHits(): void {}

  setCollisionLayer(name: string): void {
    this.layer = CollisionLayers.getLayerIndex(name);
    this.layerColour = CollisionLayers.getLayerColor(this.layer);
  }

  /** Puts the shape's lower edge on a point, and gives it the size of its owner's animation. */
  fitToAnimation(_point: Point, _scale: number): void {}

  deallocate(): void {}

  _deallocateClass(): void {}
}
