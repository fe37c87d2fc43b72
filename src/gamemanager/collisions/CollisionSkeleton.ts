/*
 * Tests the bounding-box polygons of an animated skeleton against points, segments, lines and
 * other colliders. `update` reads the polygons from the skeleton into `bounds`, and the queries
 * use that state until the next update. Contact tests compare the surrounding boxes first, then
 * look for crossing outlines, and finally for one shape inside the other. Other kinds of collider
 * are asked to do the test themselves.
 */
import { Debug, LogTag } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { SkeletonBounds } from "../../skeletal/SkeletonBounds.ts";
import type { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import { Collision } from "./Collision.ts";
import { CollisionAABB } from "./CollisionAABB.ts";
import { cutSegment, doOutlinesCross, liesInside, listCrossings, paintOutline } from "./Outline.ts";

/**
 * The length of the lists that `getExtent` returns. A further crossing ends the search with a
 * warning.
 */
const MOST_CROSSINGS = 4;

/** The bounding-box polygons of a skeleton: the exact hit areas of an animated body, panel or button. */
export class CollisionSkeleton extends Collision {
  /**
   * Each polygon in it is a flat list of corners, x and y in turn.
   */
  readonly bounds = new SkeletonBounds();
  readonly skeleton: Skeleton;

  constructor(skeleton: Skeleton) {
    super();
    this.skeleton = skeleton;
    this.update();
  }

  /** Reads the hit areas again. Call this after each change of the skeleton's pose. */
  override update(): void {
    this.bounds.update(this.skeleton);
  }

  /**
   * Returns the name of the hit area at a point, or "" if there is none. If several overlap, the lowest slot counts.
   */
  getBoundingBoxNameAt(x: number, y: number): string {
    // The box around all polygons rules out distant points before any polygon is examined.
    if (!this.bounds.aabbContainsPoint(x, y)) return "";
    return this.bounds.containsPoint(x, y)?.name ?? "";
  }

  containsPoint(x: number, y: number): boolean {
    return this.bounds.aabbContainsPoint(x, y) && this.bounds.containsPoint(x, y) !== null;
  }

  override isPointInside(x: number, y: number): boolean {
    return this.containsPoint(x, y);
  }

  override getLeft(): number {
    return this.bounds.minX;
  }

  override getRight(): number {
    return this.bounds.maxX;
  }

  override getTop(): number {
    return this.bounds.minY;
  }

  override getBottom(): number {
    return this.bounds.maxY;
  }

  override cutSegment(a: Point, b: Point, hit: Point): boolean {
    const { polygons } = this.bounds;
    let isCut = false;
    // The loop doesn't stop at the first cut, so every polygon is tried with the same `hit`.
    for (let index = 0; index < polygons.length; index++)
      if (cutSegment(polygons[index]!, a, b, hit)) isCut = true;
    return isCut;
  }

  override getIntersectionPoints(a: Point, b: Point): Point[] {
    return this.bounds.polygons.flatMap((polygon) => listCrossings(polygon, a, b));
  }

  override intersectsLine(a: Point, b: Point, edgeStart: Point, edgeEnd: Point, hit: Point): boolean {
    let isCut = false;
    for (const polygon of this.bounds.polygons)
      if (cutSegment(polygon, a, b, hit, edgeStart, edgeEnd)) isCut = true;
    return isCut;
  }

  override getHorizontalExtent(y: number): number[] | null {
    return this.getExtent(y, 1);
  }

  override getVerticalExtent(x: number): number[] | null {
    return this.getExtent(x, 0);
  }

  getVerticalExtentAt(x: number): number[] | null {
    return this.getVerticalExtent(x);
  }

  /**
   * Returns where the polygons cross the line on which the coordinate `axis` (0 for x, 1 for y) has the given value.
   */
  private getExtent(line: number, axis: 0 | 1): number[] | null {
    // A new list for each call, which the caller may keep, while `CollisionPoly` reuses its lists.
    const extent = new Array<number>(MOST_CROSSINGS).fill(Utility.LARGEST_FLOAT);
    let found = 0;
    for (const polygon of this.bounds.polygons) {
      for (let corner = 0; corner < polygon.length; corner += 2) {
        // The remainder leads from the last corner back to the first and closes the polygon.
        const next = (corner + 2) % polygon.length;
        const before = polygon[corner + axis]! - line;
        const after = polygon[next + axis]! - line;
        // Only edges with ends strictly on opposite sides of the line count. This also keeps
        // `before - after` from being 0 in the division below.
        if (before * after >= 0) continue;
        if (found === MOST_CROSSINGS) {
          Debug.log("CANT FIND MORE THAN 4 INTERSECTION POINTS!!!!!", LogTag.WARNING);
          return extent;
        }
        // `1 - axis` picks the other coordinate: for a line at a height y, these are the x values
        // of the edge's ends.
        const start = polygon[corner + 1 - axis]!;
        const end = polygon[next + 1 - axis]!;
        // For the line y = 25 and an edge from (0, 0) to (10, 100), `before` is -25 and `after` is
        // 75, which gives 0 + 10 * -25 / -100 = 2.5.
        extent[found++] = start + ((end - start) * before) / (before - after);
      }
    }
    // Crossings stand in the order of the polygons, not sorted by size, and the largest float
    // fills the rest. Without any crossing the result is null, where `CollisionPoly` returns a
    // list of unused places.
    return found > 0 ? extent : null;
  }

  override intersects(other: Collision): boolean {
    if (other instanceof CollisionSkeleton) return this.touchesSkeleton(other);
    if (other instanceof CollisionAABB) return this.touchesBox(other);
    // The other class must handle skeletons itself, as `CollisionPoly` does. If it passed the
    // question back, the two would call each other without end.
    return other.intersects(this);
  }

  private touchesSkeleton(other: CollisionSkeleton): boolean {
    if (!this.bounds.aabbIntersectsSkeleton(other.bounds)) return false;
    for (const polygon of this.bounds.polygons) {
      for (const otherPolygon of other.bounds.polygons) {
        if (doOutlinesCross(polygon, otherPolygon)) return true;
      }
    }
    // A polygon that lies wholly inside another crosses no outline, so corners are checked too, in
    // both directions because either skeleton can hold the smaller shape.
    return this.containsCornerOf(other) || other.containsCornerOf(this);
  }

  private containsCornerOf(other: CollisionSkeleton): boolean {
    const { polygons } = other.bounds;
    for (let index = 0; index < polygons.length; index++)
      if (this.bounds.containsCorner(polygons[index]!)) return true;
    return false;
  }

  private touchesBox(box: CollisionAABB): boolean {
    const { minX, minY, maxX, maxY } = this.bounds;
    // Boxes that only share an edge pass on to the exact test, whereas
    // `CollisionPoly.boundsOverlap` turns them away.
    if (box.left > maxX || box.right < minX || box.top > maxY || box.bottom < minY) return false;
    const outline = box.getOutline();
    for (const polygon of this.bounds.polygons) {
      if (doOutlinesCross(polygon, outline) || liesInside(polygon, box)) return true;
    }
    // Once is enough, after the loop, because `isPointInside` of this class looks through all
    // polygons.
    return liesInside(outline, this);
  }

  override paint(batch: Batch, camera: Point): void {
    for (const polygon of this.bounds.polygons) paintOutline(batch, polygon, 1, this.layerColour, camera);
  }
}
