import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Color } from "../../skeletal/Color.ts";
import { Part } from "../entity/Part.ts";
import type { Point } from "../geometry/Point.ts";
import { CollisionLayers } from "./CollisionLayers.ts";

/** The outline by which an object touches others. Coordinates are those of the world; y runs down. */
export abstract class Collision extends Part {
  private static nextId = 1;

  readonly id = Collision.nextId++;
  layer = CollisionLayers.getLayerIndex("defaultLayer");
  layerColour: Readonly<Color> = CollisionLayers.getLayerColor(this.layer);
  name = "";

  /** Takes the shape that belongs to the current frame from the owner or the skeleton. */
  abstract update(): void;
  /** Draws the outline while the developers' collision display is on. */
  abstract paint(batch: Batch, camera: Point): void;
  abstract getLeft(): number;
  abstract getRight(): number;
  abstract getTop(): number;
  abstract getBottom(): number;
  /**
   * Ends a segment from a to b where it meets the outline first: `hit`, which begins at b, moves there. Answers whether
   * they meet.
   */
  abstract cutSegment(a: Point, b: Point, hit: Point): boolean;
  /** All places where the segment meets the outline. Whoever asks in every step takes `cutSegment`, which makes no list. */
  abstract getIntersectionPoints(a: Point, b: Point): Point[];
  /** Finds the first edge that the segment from a to b crosses; writes the edge and the crossing. */
  abstract intersectsLine(a: Point, b: Point, edgeStart: Point, edgeEnd: Point, hit: Point): boolean;
  /** Where the horizontal line at y meets the shape. Places left free hold the largest float. */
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

  /** As `getIntersectionPoints`, of the whole shape even where only some of its parts were hit. */
  getLineIntersections(a: Point, b: Point): Point[] {
    return this.getIntersectionPoints(a, b);
  }

  /** Forgets which of the shape's parts were hit. */
  clearHits(): void {}

  setCollisionLayer(name: string): void {
    this.layer = CollisionLayers.getLayerIndex(name);
    this.layerColour = CollisionLayers.getLayerColor(this.layer);
  }

  /** Stands the shape on a point, at the size of its owner's animation. */
  fitToAnimation(_point: Point, _scale: number): void {}

  deallocate(): void {}

  _deallocateClass(): void {}
}
