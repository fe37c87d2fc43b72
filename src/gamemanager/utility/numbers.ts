import { Point } from "../geometry/Point.ts";

/** The largest finite 32-bit number. It means "none found". */
export const LARGEST_FLOAT = 3.4028234663852886e38;

export function clamp(value: number, min: number, max: number): number {
  return value < min ? min : Math.min(value, max);
}

export function lerp(a: number, b: number, t: number): number {
  return a + t * (b - a);
}

/** Moves the value one step towards the target, but not beyond it. */
export function moveTowards(value: number, target: number, step: number): number {
  return value < target ? Math.min(value + step, target) : Math.max(value - step, target);
}

/** Reduces the value by a share of itself. A result near 0 becomes 0. */
export function dampToZero(value: number, factor: number): number {
  const damped = value - factor * value;
  return Math.abs(damped) < 0.3 ? 0 : damped;
}

/** Returns 0 at a and 1 at b, with a gradual start and end. */
export function smootherStep(a: number, b: number, x: number): number {
  const t = clamp((x - a) / (b - a), 0, 1);
  return t * t * t * (t * (6 * t - 15) + 10);
}

export function sign(value: number): number {
  return value > 0 ? 1 : value < 0 ? -1 : 0;
}

export function signNonZero(value: number): number {
  return value < 0 ? -1 : 1;
}

export function absDifference(a: number, b: number): number {
  return Math.abs(a - b);
}

export function distance(x1: number, y1: number, x2: number, y2: number): number {
  return Math.sqrt(distanceSquared(x1, y1, x2, y2));
}

export function distanceSquared(x1: number, y1: number, x2: number, y2: number): number {
  return (x1 - x2) * (x1 - x2) + (y1 - y2) * (y1 - y2);
}

export function distanceBetweenPoints(a: Point, b: Point): number {
  return distance(a.x, a.y, b.x, b.y);
}

export function distanceSquaredBetweenPoints(a: Point, b: Point): number {
  return distanceSquared(a.x, a.y, b.x, b.y);
}

/** Returns the direction from one place to another as a vector of length 1, or (0, 0) if both are the same. */
export function direction(x1: number, y1: number, x2: number, y2: number): Point {
  const length = distance(x1, y1, x2, y2) || 1;
  return new Point((x2 - x1) / length, (y2 - y1) / length);
}

export function directionBetweenPoints(a: Point, b: Point): Point {
  return direction(a.x, a.y, b.x, b.y);
}

/** Returns the starting velocity of a jump with this height and length. */
export function getJumpVelocity(height: number, length: number, gravity: number): Point {
  const rise = Math.sqrt(2 * gravity * height);
  return new Point((length * gravity) / (2 * rise), -rise);
}

/** Returns one number for a pair. The order of the two doesn't matter. */
export function pairKey(a: number, b: number): number {
  const sum = (a + b) | 0;
  return (((Math.imul(sum, sum + 1) / 2) | 0) + Math.min(a, b)) | 0;
}
