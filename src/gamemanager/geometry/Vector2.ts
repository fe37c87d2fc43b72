/** A plain pair of numbers. */
export class Vector2 {
  x = 0;
  y = 0;

  toString(): string {
    return `${this.x}, ${this.y}`;
  }
}
