import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { Edges } from "./Edges.ts";
import type { Point } from "./Point.ts";
import { truncate } from "./truncate.ts";

/**
 * A rectangle that can be scaled about its centre, with y going down. The getters calculate their results each time.
 * `left`, `right`, `top` and `bottom` are stored for code that reads them often, and every setter updates them.
 */
export class Rect {
  // These fields hold numbers from the start, because browsers keep fields that were once empty in a slower form, and
  // changing those allocates memory.
  x = 0;
  y = 0;
  width = 0;
  height = 0;
  scaleX = 1;
  scaleY = 1;
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;

  constructor(x = 0, y = 0, width = 0, height = 0) {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    this.updateEdges();
  }

  getLeft(): number {
    return this.x - (this.width / 2) * (this.scaleX - 1);
  }

  getRight(): number {
    return this.getLeft() + this.getWidth();
  }

  getTop(): number {
    return this.y - (this.height / 2) * (this.scaleY - 1);
  }

  getBottom(): number {
    return this.getTop() + this.getHeight();
  }

  getX(): number {
    return this.getLeft();
  }

  getY(): number {
    return this.getTop();
  }

  getWidth(): number {
    return this.width * this.scaleX;
  }

  getHeight(): number {
    return this.height * this.scaleY;
  }

  getCenterX(): number {
    return (this.getLeft() + this.getRight()) / 2;
  }

  getCenterY(): number {
    return (this.getTop() + this.getBottom()) / 2;
  }

  setX(x: number): void {
    this.x = x;
    this.updateEdges();
  }

  setY(y: number): void {
    this.y = y;
    this.updateEdges();
  }

  setWidth(width: number): void {
    this.width = width;
    this.updateEdges();
  }

  setHeight(height: number): void {
    this.height = height;
    this.updateEdges();
  }

  /** Widens the rectangle by the distance between its right edge and px, on whichever side px lies. */
  growWidthTo(px: number): void {
    this.setWidth(this.getWidth() + Math.abs(this.getRight() - px));
  }

  growHeightTo(py: number): void {
    this.setHeight(this.getHeight() + Math.abs(this.getBottom() - py));
  }

  setScale(scaleX: number, scaleY: number): void {
    this.scaleX = scaleX;
    this.scaleY = scaleY;
    this.updateEdges();
  }

  /** Makes the rectangle slightly smaller, so that objects which only touch its edge count as outside. */
  setInnerScale(): void {
    this.setScale(0.97, 0.97);
  }

  setBounds(x: number, y: number, width: number, height: number): void {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    this.updateEdges();
  }

  setRect(x: number, y: number, width: number, height: number): void {
    this.setBounds(x, y, width, height);
  }

  /** Sets place and size to 0. The scale and the stored edges stay as they are until the next setter. */
  reset(): void {
    this.x = 0;
    this.y = 0;
    this.width = 0;
    this.height = 0;
  }

  /** Copies the scaled rectangle of `other`, and its scale as well. So a rectangle with a scale is scaled twice. */
  copyFrom(other: Rect): void {
    const { scaleX, scaleY } = other;
    this.x = other.x - (other.width / 2) * (scaleX - 1);
    this.y = other.y - (other.height / 2) * (scaleY - 1);
    this.width = other.width * scaleX;
    this.height = other.height * scaleY;
    this.scaleX = scaleX;
    this.scaleY = scaleY;
    this.updateEdges();
  }

  /** Returns the scaled rectangle as one with scale 1. */
  copy(): Rect {
    return new Rect(this.getLeft(), this.getTop(), this.getWidth(), this.getHeight());
  }

  /** True if the point is inside. A point on an edge is outside. */
  containsPoint(point: Point): boolean {
    return (
      this.getLeft() < point.x &&
      point.x < this.getRight() &&
      this.getTop() < point.y &&
      point.y < this.getBottom()
    );
  }

  /** True if the two overlap. Touching edges don't count. */
  overlaps(edges: Readonly<Edges>): boolean {
    return (
      edges.left < this.right && edges.right > this.left && edges.top < this.bottom && edges.bottom > this.top
    );
  }

  /** Calculates the edges like the getters, but without calling them, because returned fractions allocate memory. */
  updateEdges(): void {
    this.left = this.x - (this.width / 2) * (this.scaleX - 1);
    this.right = this.left + this.width * this.scaleX;
    this.top = this.y - (this.height / 2) * (this.scaleY - 1);
    this.bottom = this.top + this.height * this.scaleY;
  }

  paintDebug(
    batch: Batch,
    label: unknown,
    cameraPoint: Point,
    r: number,
    g: number,
    b: number,
    thickness: number,
  ): void {
    const left = truncate(this.getLeft());
    const width = this.getWidth();
    const height = this.getHeight();
    Bitmap.drawRectF(
      batch,
      left - cameraPoint.x,
      truncate(this.getTop()) - cameraPoint.y,
      truncate(width),
      truncate(height),
      r,
      g,
      b,
      truncate(thickness),
    );
    Bitmap.drawStringF(
      batch,
      String(label),
      left + 0.03 * width - cameraPoint.x,
      this.getTop() + 0.03 * height - cameraPoint.y,
      r,
      g,
      b,
    );
  }

  toString(): string {
    return `(x=${this.getLeft()}, y=${this.getTop()}, w=${this.getWidth()}, h=${this.getHeight()}`;
  }
}
