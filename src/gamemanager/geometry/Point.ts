import type { Selectable } from "../gui/Selectable.ts";
import { truncate } from "./truncate.ts";

/** A position. It can also have the focus in menus, and then has a size. */
export class Point implements Selectable {
  /** Don't change this one. */
  static readonly ZERO = new Point();

  // These fields begin as numbers, because browsers then store plain numbers in them and moving a point allocates
  // nothing.
  x = 0;
  y = 0;
  /** The depth. */
  z = 0;
  readonly initialX: number;
  readonly initialY: number;
  selectableWidth = 0;
  selectableHeight = 0;
  scaleX = 1;
  scaleY = 1;
  centreOffsetX = 0;
  centreOffsetY = 0;

  constructor(x?: number, y?: number, z?: number);
  constructor(other: Point);
  /** Only a list of exactly three values sets z. */
  constructor(values: ArrayLike<number>);
  constructor(first: number | Point | ArrayLike<number> = 0, y = 0, z = 0) {
    if (typeof first === "number") {
      this.x = this.initialX = first;
      this.y = this.initialY = y;
      this.z = z;
    } else if (first instanceof Point) {
      this.x = first.x;
      this.y = first.y;
      this.z = first.z;
      this.initialX = first.initialX;
      this.initialY = first.initialY;
    } else {
      this.x = first[0] ?? 0;
      this.y = first[1] ?? 0;
      this.z = first.length === 3 ? (first[2] ?? 0) : 0;
      this.initialX = this.initialY = 0;
    }
  }

  setXY(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  setXYZ(x: number, y: number, z: number): void {
    this.x = x;
    this.y = y;
    this.z = z;
  }

  setPoint(other: Readonly<Pick<Point, "x" | "y" | "z">>): void {
    this.setXYZ(other.x, other.y, other.z);
  }

  copyFrom(other: Point): this {
    this.setPoint(other);
    return this;
  }

  setZero(): void {
    this.setXYZ(0, 0, 0);
  }

  isZero(): boolean {
    return this.x === 0 && this.y === 0 && this.z === 0;
  }

  getCenterX(): number {
    return truncate(this.x + this.centreOffsetX);
  }

  getCenterY(): number {
    return truncate(this.y + this.centreOffsetY);
  }

  getSelectableHeight(): number {
    return this.selectableHeight * this.scaleY;
  }

  getSelectableWidth(): number {
    return this.selectableWidth * this.scaleX;
  }

  isDisabled(): boolean {
    return false;
  }

  setScale(scale: number): void {
    this.scaleX = scale;
    this.scaleY = scale;
  }

  toString(): string {
    return `(${this.x}, ${this.y}, ${this.z})`;
  }
}
