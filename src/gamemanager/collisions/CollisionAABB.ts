import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Point } from "../geometry/Point.ts";
import { truncate } from "../geometry/truncate.ts";
import { Collision } from "./Collision.ts";
import { cutSegment, listCrossings, type Outline, paintOutline } from "./Outline.ts";

/** What a box needs to know of the object that it surrounds. */
interface BoxOwner {
  readonly position: Readonly<Point>;
  readonly animation: { getWidth(): number; getHeight(): number } | null;
}

/** An upright box around an object, as large as the object's animation. Its edges are whole numbers. */
export class CollisionAABB extends Collision {
  readonly owner: BoxOwner;
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;
  protected width = 0;
  protected height = 0;
  sizeFactorX = 1;
  sizeFactorY = 1;
  /**
   * How much the box is smaller than the animation, in percent of its width and height. Half is taken off on each side;
   * negative values enlarge the box.
   */
  shrinkPercentX: number;
  shrinkPercentY: number;
  private readonly corners = new Float64Array(8);

  constructor(owner: BoxOwner, shrinkPercentX = 0, shrinkPercentY = 0) {
    super();
    this.owner = owner;
    this.shrinkPercentX = shrinkPercentX;
    this.shrinkPercentY = shrinkPercentY;
  }

  override update(): void {
    const { animation } = this.owner;
    if (animation) this.setSize(animation.getWidth(), animation.getHeight());
  }

  /** Lays a box of this size around the owner. */
  setSize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.surroundOwner();
  }

  /**
   * Lays the box around its owner. Sizes come from fields, because passing fractions as arguments allocates memory, and
   * there are hundreds of boxes.
   */
  protected surroundOwner(): void {
    const { x, y } = this.owner.position;
    const halfWidth = half(this.width * this.sizeFactorX);
    const halfHeight = half(this.height * this.sizeFactorY);
    this.left = truncate(x - halfWidth);
    this.right = truncate(x) + halfWidth;
    this.top = truncate(y) - halfHeight;
    this.bottom = truncate(y + halfHeight);
    this.shrink(this.shrinkPercentX, this.shrinkPercentY);
  }

  override fitToAnimation(point: Point, scale: number): void {
    const { animation } = this.owner;
    if (!animation) return;
    const halfWidth = half(animation.getWidth() * scale);
    this.left = truncate(point.x - halfWidth);
    this.right = truncate(point.x + halfWidth);
    this.top = truncate(point.y - truncate(animation.getHeight() * scale));
    this.bottom = truncate(point.y);
    this.shrink(this.shrinkPercentX, this.shrinkPercentY);
  }

  shrink(percentX: number, percentY: number): void {
    const dx = truncate(half((this.right - this.left) * percentX) / 100);
    const dy = truncate(half((this.bottom - this.top) * percentY) / 100);
    this.left += dx;
    this.right -= dx;
    this.top += dy;
    this.bottom -= dy;
  }

  /** Makes the box about this wide from the next update on, with its owner in the middle. */
  centreWidthOnOwner(width: number): void {
    const left = truncate(this.owner.position.x - width / 2);
    this.shrinkPercentX = truncate((200 * (left - this.left)) / (this.right - this.left));
  }

  centreHeightOnOwner(height: number): void {
    const top = truncate(this.owner.position.y - height / 2);
    this.shrinkPercentY = truncate((200 * (top - this.top)) / (this.bottom - this.top));
  }

  /** True if the box was never laid around anything, or if it is inside out because there was nothing to surround. */
  isUnset(): boolean {
    const { left, right, top, bottom } = this;
    return (left === 0 && right === 0 && top === 0 && bottom === 0) || (left > right && top > bottom);
  }

  setSizeFactor(factor: number): void {
    this.setSizeFactors(factor, factor);
  }

  setSizeFactors(factorX: number, factorY: number): void {
    this.sizeFactorX = factorX;
    this.sizeFactorY = factorY;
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

  override cutSegment(a: Point, b: Point, hit: Point): boolean {
    return cutSegment(this.getOutline(), a, b, hit);
  }

  override getIntersectionPoints(a: Point, b: Point): Point[] {
    return listCrossings(this.getOutline(), a, b);
  }

  override intersectsLine(a: Point, b: Point, edgeStart: Point, edgeEnd: Point, hit: Point): boolean {
    return cutSegment(this.getOutline(), a, b, hit, edgeStart, edgeEnd);
  }

  override getHorizontalExtent(_y: number): number[] {
    return [this.left, this.right];
  }

  override getVerticalExtent(_x: number): number[] {
    return [this.top, this.bottom];
  }

  /** Boxes that only share an edge don't touch. */
  override intersects(other: Collision): boolean {
    if (!(other instanceof CollisionAABB)) return other.intersects(this);
    return (
      this.left < other.right && this.right > other.left && this.top < other.bottom && this.bottom > other.top
    );
  }

  override isPointInside(x: number, y: number): boolean {
    return this.left < x && x < this.right && this.top < y && y < this.bottom;
  }

  override paint(batch: Batch, camera: Point): void {
    paintOutline(batch, this.getOutline(), 2, this.layerColour, camera);
  }

  /** Returns the corners, from the top left clockwise to the bottom left. The next call reuses the list. */
  getOutline(): Outline {
    const { corners, left, right, top, bottom } = this;
    corners[0] = corners[6] = left;
    corners[2] = corners[4] = right;
    corners[1] = corners[3] = top;
    corners[5] = corners[7] = bottom;
    return corners;
  }
}

/** Returns half of a size, both in whole units. */
function half(size: number): number {
  return (truncate(size) / 2) | 0;
}
