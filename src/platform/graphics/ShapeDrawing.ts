/*
 * Draws filled rectangles, lines, outlines and points by stretching the single bitmap in
 * `DrawingState.pixelBitmap`. Outlines and circles are broken into calls of `drawLine`, and points
 * go through `fillRectF`, so every shape ends in `drawBitmapFull`. While that bitmap isn't set,
 * nothing is drawn and no error is raised. Functions that take a camera subtract its position
 * before they pass the coordinates on.
 */
import type { Batch } from "./Batch.ts";
import { DrawingState } from "./DrawingState.ts";
import type { DrawingColor, Position } from "./drawingTypes.ts";
import { drawBitmapFull } from "./ImageDrawing.ts";

const DEGREES = 180 / Math.PI;

export function fillRect(
  batch: Batch | null,
  x: number,
  y: number,
  w: number,
  h: number,
  r: number,
  g: number,
  b: number,
  a: number,
): void {
  const pixel = DrawingState.pixelBitmap;
  if (pixel) drawBitmapFull(batch, pixel, x, y, -1, -1, -1, -1, r, g, b, a, 0, 0, 0, w, h);
}

/** Does the same as `fillRect`, but with the corner on a whole pixel. The size isn't rounded. */
export function fillRectF(
  batch: Batch | null,
  x: number,
  y: number,
  w: number,
  h: number,
  r: number,
  g: number,
  b: number,
  a: number,
): void {
  // Rounds towards zero, not down: 3.7 becomes 3 and -3.7 becomes -3.
  fillRect(batch, Math.trunc(x), Math.trunc(y), w, h, r, g, b, a);
}

export function drawLine(
  batch: Batch | null,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  thickness: number,
  r: number,
  g: number,
  b: number,
  a: number,
): void {
  const pixel = DrawingState.pixelBitmap;
  if (!pixel) return;
  // The bitmap lies along the x axis and is turned into the line's direction. The angle is
  // negated: a line from (0, 0) to (0, 10) gets -90.
  const rotation = -Math.atan2(y2 - y1, x2 - x1) * DEGREES;
  const length = Math.hypot(x2 - x1, y2 - y1);
  // Only the start is rounded. Length and angle come from the exact ends, so a line from x = 10.7
  // to 20.7 keeps its length of 10 but runs from 10 to 20.
  const left = Math.trunc(x1);
  const top = Math.trunc(y1);
  drawBitmapFull(batch, pixel, left, top, -1, -1, -1, -1, r, g, b, a, 0, 0, rotation, length, thickness);
}

/** Draws a line between two places of the world. Its colour goes from red to violet with `blue`. */
export function drawLineRelative(
  batch: Batch | null,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  thickness: number,
  blue: number,
  camera: Position,
): void {
  const { x, y } = camera;
  drawLine(batch, x1 - x, y1 - y, x2 - x, y2 - y, thickness, 255, 0, blue, 255);
}

/** Draws the closed outline through the first n corners of a list x, y, x, y, ... */
export function drawPolygon(
  batch: Batch | null,
  corners: ArrayLike<number>,
  thickness: number,
  n: number,
  r: number,
  g: number,
  b: number,
  a: number,
  offsetX: number,
  offsetY: number,
): void {
  for (let corner = 0; corner < n; corner++) {
    // The last corner joins the first: with n = 4 the lines are 0-1, 1-2, 2-3 and 3-0.
    const next = corner + 1 < n ? corner + 1 : 0;
    // The list must hold at least 2 * n numbers. Beyond its end the sum would be NaN.
    const x1 = corners[corner * 2]! + offsetX;
    const y1 = corners[corner * 2 + 1]! + offsetY;
    const x2 = corners[next * 2]! + offsetX;
    const y2 = corners[next * 2 + 1]! + offsetY;
    drawLine(batch, x1, y1, x2, y2, thickness, r, g, b, a);
  }
}

/** Draws the closed outline through the first n points. */
export function drawPolygonPoints(
  batch: Batch | null,
  points: readonly Position[],
  n: number,
  r: number,
  g: number,
  b: number,
  offsetX: number,
  offsetY: number,
): void {
  // All points are flattened, but just the first n are drawn, so n must not exceed the number of
  // points.
  drawPolygon(batch, listCorners(points), 2, n, r, g, b, 255, offsetX, offsetY);
}

export function drawPolygonVectors(
  batch: Batch | null,
  points: readonly Position[],
  thickness: number,
  n: number,
  r: number,
  g: number,
  b: number,
): void {
  drawPolygon(batch, listCorners(points), thickness, n, r, g, b, 255, 0, 0);
}

const listCorners = (points: readonly Position[]) => points.flatMap(({ x, y }) => [x, y]);

/**
 * Reused by every `drawRect` call to spare an allocation. `drawPolygon` has read all of it by the
 * time it returns, so the next call may overwrite it.
 */
const rectangle = new Float32Array(8);

export function drawRect(
  batch: Batch | null,
  x: number,
  y: number,
  w: number,
  h: number,
  r: number,
  g: number,
  b: number,
  thickness: number,
): void {
  // Fills in the corners in order around the rectangle. For x = 10, y = 20, w = 30, h = 5 they are
  // (10, 20), (40, 20), (40, 25), (10, 25).
  rectangle[0] = rectangle[6] = x;
  rectangle[1] = rectangle[3] = y;
  rectangle[2] = rectangle[4] = x + w;
  rectangle[5] = rectangle[7] = y + h;
  drawPolygon(batch, rectangle, thickness, 4, r, g, b, 255, 0, 0);
}

export function drawRectF(
  batch: Batch | null,
  x: number,
  y: number,
  w: number,
  h: number,
  r: number,
  g: number,
  b: number,
  thickness: number,
): void {
  // The size is rounded too, unlike in `fillRectF`. With x = 10.6 and w = 5.7 the right edge is at
  // 15, not 16.
  drawRect(batch, Math.trunc(x), Math.trunc(y), Math.trunc(w), Math.trunc(h), r, g, b, thickness);
}

export function drawCircle(
  batch: Batch | null,
  centre: Position,
  radius: number,
  thickness: number,
  n: number,
  r: number,
  g: number,
  b: number,
): void {
  // Starts at angle 0 and draws n chords, each beginning where the last one ended. The angle of
  // the last corner is a full turn, which closes the outline. If n is 0, nothing is drawn.
  let x = centre.x + radius;
  let y = centre.y;
  for (let corner = 1; corner <= n; corner++) {
    const angle = (corner * 2 * Math.PI) / n;
    const nextX = centre.x + radius * Math.cos(angle);
    const nextY = centre.y + radius * Math.sin(angle);
    drawLine(batch, x, y, nextX, nextY, thickness, r, g, b, 255);
    x = nextX;
    y = nextY;
  }
}

export function drawPoint(batch: Batch | null, x: number, y: number): void {
  // The point is the corner of the 5 x 5 square, not its middle.
  fillRectF(batch, x, y, 5, 5, 255, 0, 0, 255);
}

export function drawPointColored(batch: Batch | null, x: number, y: number, color: DrawingColor): void {
  fillRectF(batch, x, y, 5, 5, color.r, color.g, color.b, color.a);
}

export function drawPointRelative(batch: Batch | null, x: number, y: number, camera: Position): void {
  drawPoint(batch, x - camera.x, y - camera.y);
}

export function drawPointRelativeColored(
  batch: Batch | null,
  x: number,
  y: number,
  camera: Position,
  color: DrawingColor,
): void {
  drawPointColored(batch, x - camera.x, y - camera.y, color);
}

export function drawPointAt(batch: Batch | null, point: Position): void {
  drawPoint(batch, point.x, point.y);
}

export function drawPointAtRelative(batch: Batch | null, point: Position, camera: Position): void {
  drawPointRelative(batch, point.x, point.y, camera);
}
