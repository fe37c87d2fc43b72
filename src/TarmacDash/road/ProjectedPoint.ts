/**
 * A point that is projected to the screen. Its owner writes the world position, and the projection replaces it by the
 * rounded screen position and the depth. Objects keep one of these and use it again in every step.
 */
export class ProjectedPoint {
  x = 0;
  y = 0;
  z = 0;
  /** The screen position before rounding. */
  exactX = 0;
  exactY = 0;

  set(x: number, y: number, z: number): this {
    this.x = x;
    this.y = y;
    this.z = z;
    return this;
  }
}
