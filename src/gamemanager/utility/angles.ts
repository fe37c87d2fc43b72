import { Point } from "../geometry/Point.ts";

// All angles are in degrees. On the screen, y goes down.
const DEGREES_PER_RADIAN = 57.29577951308232;
const RADIANS_PER_DEGREE = 0.017453292519943295;

export function angleOfVector(x: number, y: number): number {
  return Math.atan2(y, x) * DEGREES_PER_RADIAN;
}

/** Returns the angle from one place to another. It grows anticlockwise on the screen. */
export function angleBetweenPoints(x1: number, y1: number, x2: number, y2: number): number {
  return -angleOfVector(x2 - x1, y2 - y1);
}

export function angleToPoint(a: Point, b: Point): number {
  return angleBetweenPoints(a.x, a.y, b.x, b.y);
}

/** Returns the difference between two angles, from 0 to 180. */
export function angleDistance(a: number, b: number): number {
  const turn = Math.abs(b - a) % 360;
  return turn > 180 ? 360 - turn : turn;
}

/** Returns the shortest turn from a to b, in [-180, 180). */
export function angleDifference(a: number, b: number): number {
  return ((((b - a) % 360) + 540) % 360) - 180;
}

/** Returns the same direction in [0, 360). */
export function normalizeAngle(angle: number): number {
  if (angle >= 360) return angle - Math.trunc(angle / 360) * 360;
  if (angle >= 0) return angle;
  const turned = angle + 360 * Math.trunc(-angle / 360 + 1);
  return turned === 360 ? 0 : turned;
}

/** Turns from a towards b the shorter way, for angles in [0, 360). */
export function lerpAngle(a: number, b: number, t: number): number {
  const turn = ((b - a + 540) % 360) - 180;
  return (a + turn * t + 360) % 360;
}

export function rotatePointXSinCos(
  cx: number,
  cy: number,
  px: number,
  py: number,
  sin: number,
  cos: number,
): number {
  return cx + (px - cx) * cos + (py - cy) * sin;
}

export function rotatePointYSinCos(
  cx: number,
  cy: number,
  px: number,
  py: number,
  sin: number,
  cos: number,
): number {
  return cy - (px - cx) * sin + (py - cy) * cos;
}

export function rotatePointX(cx: number, cy: number, px: number, py: number, angle: number): number {
  return transformPointX(cx, cy, px, py, angle, 1, 1);
}

export function rotatePointY(cx: number, cy: number, px: number, py: number, angle: number): number {
  return transformPointY(cx, cy, px, py, angle, 1, 1);
}

/** Scales a point and turns it about (cx, cy). Returns its new x. */
export function transformPointX(
  cx: number,
  cy: number,
  px: number,
  py: number,
  angle: number,
  scaleX: number,
  scaleY: number,
): number {
  const radians = angle * RADIANS_PER_DEGREE;
  return cx + (px - cx) * scaleX * Math.cos(radians) + (py - cy) * scaleY * Math.sin(radians);
}

export function transformPointY(
  cx: number,
  cy: number,
  px: number,
  py: number,
  angle: number,
  scaleX: number,
  scaleY: number,
): number {
  const radians = angle * RADIANS_PER_DEGREE;
  return cy - (px - cx) * scaleX * Math.sin(radians) + (py - cy) * scaleY * Math.cos(radians);
}

/** Writes the turned points into the destination, which may be the source itself. */
export function rotatePoints(
  centre: Readonly<Point>,
  source: readonly Point[],
  angle: number,
  destination: readonly Point[],
): void {
  const radians = angle * RADIANS_PER_DEGREE;
  const sin = Math.sin(radians);
  const cos = Math.cos(radians);
  for (let index = 0; index < source.length; index++) {
    const from = source[index];
    const to = destination[index];
    if (!from || !to) continue;
    const { x, y } = from;
    to.setXY(
      rotatePointXSinCos(centre.x, centre.y, x, y, sin, cos),
      rotatePointYSinCos(centre.x, centre.y, x, y, sin, cos),
    );
  }
}

export function rotatePointsAboutOrigin(
  source: readonly Point[],
  angle: number,
  destination: readonly Point[],
): void {
  rotatePoints(Point.ZERO, source, angle, destination);
}
