import { BoundingBoxAttachment } from "./attachments/BoundingBoxAttachment.ts";
import type { Skeleton } from "./Skeleton.ts";

const LARGEST = 2147483647;
const SMALLEST = -2147483648;

/** The hit areas that a skeleton shows now, as polygons in the world, and the upright box around all of them. */
export class SkeletonBounds {
  /** In the order of the slots. A point that lies in several boxes hits the one of the lowest slot. */
  readonly boundingBoxes: BoundingBoxAttachment[] = [];
  /** The corners of each box, x and y in turn. */
  readonly polygons: Float32Array[] = [];
  minX = LARGEST;
  minY = LARGEST;
  maxX = SMALLEST;
  maxY = SMALLEST;
  /** Each box keeps its polygon, so that updates need no new memory. */
  private readonly polygonOfBox = new Map<BoundingBoxAttachment, Float32Array>();

  update(skeleton: Skeleton): void {
    if (skeleton == null) throw new Error("skeleton cannot be null.");
    const { boundingBoxes, polygons } = this;
    const { slots } = skeleton;
    let count = 0;
    for (const slot of slots) {
      if (!slot.bone.active || !(slot.attachment instanceof BoundingBoxAttachment)) continue;
      const polygon = this.getPolygon(slot.attachment);
      slot.attachment.computeAllWorldVertices(slot, polygon);
      boundingBoxes[count] = slot.attachment;
      polygons[count++] = polygon;
    }
    // Shorten the lists only now: emptying them first would allocate new memory in every step.
    boundingBoxes.length = count;
    polygons.length = count;
    this.aabbCompute();
  }

  private getPolygon(box: BoundingBoxAttachment): Float32Array {
    let polygon = this.polygonOfBox.get(box);
    if (!polygon) {
      polygon = new Float32Array(box.worldVerticesLength);
      this.polygonOfBox.set(box, polygon);
    }
    return polygon;
  }

  private aabbCompute(): void {
    this.minX = LARGEST;
    this.minY = LARGEST;
    this.maxX = SMALLEST;
    this.maxY = SMALLEST;
    for (const polygon of this.polygons) {
      for (let at = 0; at < polygon.length; at += 2) {
        const x = polygon[at]!;
        const y = polygon[at + 1]!;
        if (x < this.minX) this.minX = x;
        if (x > this.maxX) this.maxX = x;
        if (y < this.minY) this.minY = y;
        if (y > this.maxY) this.maxY = y;
      }
    }
  }

  aabbContainsPoint(x: number, y: number): boolean {
    return x >= this.minX && x <= this.maxX && y >= this.minY && y <= this.maxY;
  }

  aabbIntersectsSkeleton(bounds: SkeletonBounds): boolean {
    if (bounds == null) throw new Error("bounds cannot be null.");
    return (
      this.minX < bounds.maxX && this.maxX > bounds.minX && this.minY < bounds.maxY && this.maxY > bounds.minY
    );
  }

  /** True if the first corner of another polygon lies in one of these polygons. */
  containsCorner(polygon: Float32Array): boolean {
    const x = polygon[0]!;
    const y = polygon[1]!;
    if (!(x >= this.minX && x <= this.maxX && y >= this.minY && y <= this.maxY)) return false;
    return this.containsPoint(x, y) !== null;
  }

  containsPoint(x: number, y: number): BoundingBoxAttachment | null {
    for (let i = 0; i < this.polygons.length; i++) {
      if (this.polygonContainsPoint(this.polygons[i]!, x, y)) return this.boundingBoxes[i] ?? null;
    }
    return null;
  }

  polygonContainsPoint(polygon: Float32Array, x: number, y: number): boolean {
    if (polygon == null) throw new Error("polygon cannot be null.");
    let inside = false;
    let beforeX = polygon[polygon.length - 2]!;
    let beforeY = polygon[polygon.length - 1]!;
    for (let at = 0; at < polygon.length; at += 2) {
      const cornerX = polygon[at]!;
      const cornerY = polygon[at + 1]!;
      if (cornerY < y !== beforeY < y) {
        const crossing = cornerX + ((y - cornerY) / (beforeY - cornerY)) * (beforeX - cornerX);
        if (crossing < x) inside = !inside;
      }
      beforeX = cornerX;
      beforeY = cornerY;
    }
    return inside;
  }

  getWidth(): number {
    return this.maxX - this.minX;
  }

  getHeight(): number {
    return this.maxY - this.minY;
  }
}
