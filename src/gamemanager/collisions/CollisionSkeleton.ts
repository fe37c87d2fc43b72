import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { SkeletonBounds } from "../../skeletal/SkeletonBounds.ts";
import type { Point } from "../geometry/Point.ts";
import { Collision } from "./Collision.ts";
import { CollisionAABB } from "./CollisionAABB.ts";
import { cutSegment, doOutlinesCross, findCrossing, liesInside, paintOutline } from "./Outline.ts";

/** The bounding-box polygons of a skeleton: the exact hit areas of a drawn body, panel or button. */
export class CollisionSkeleton extends Collision {
  readonly bounds = new SkeletonBounds();
  readonly skeleton: Skeleton;

  constructor(skeleton: Skeleton) {
    super();
    this.skeleton = skeleton;
    this.update();
  }

  /** Call it whenever the skeleton has taken a new pose. */
  override update(): void {
    this.bounds.update(this.skeleton);
  }

  /** The name of the hit area at a point, of the lowest slot where several overlap; empty when there is none. */
  getBoundingBoxNameAt(x: number, y: number): string {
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
    for (let index = 0; index < polygons.length; index++)
      if (cutSegment(polygons[index]!, a, b, hit)) isCut = true;
    return isCut;
  }

  override intersectsLine(a: Point, b: Point, edgeStart: Point, edgeEnd: Point, hit: Point): boolean {
    for (const polygon of this.bounds.polygons) {
      if (findCrossing(polygon, a, b, edgeStart, edgeEnd, hit)) return true;
    }
    return false;
  }

  override intersects(other: Collision): boolean {
    if (other instanceof CollisionSkeleton) return this.touchesSkeleton(other);
    if (other instanceof CollisionAABB) return this.touchesBox(other);
    return other.intersects(this);
  }

  private touchesSkeleton(other: CollisionSkeleton): boolean {
    if (!this.bounds.aabbIntersectsSkeleton(other.bounds)) return false;
    for (const polygon of this.bounds.polygons) {
      for (const otherPolygon of other.bounds.polygons) {
        if (doOutlinesCross(polygon, otherPolygon)) return true;
      }
    }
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
    if (box.left > maxX || box.right < minX || box.top > maxY || box.bottom < minY) return false;
    const outline = box.getOutline();
    for (const polygon of this.bounds.polygons) {
      if (doOutlinesCross(polygon, outline) || liesInside(polygon, box)) return true;
    }
    return liesInside(outline, this);
  }

  override paint(batch: Batch, camera: Point): void {
    for (const polygon of this.bounds.polygons) paintOutline(batch, polygon, 1, this.layerColour, camera);
  }
}
