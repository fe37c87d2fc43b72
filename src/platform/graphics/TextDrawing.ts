/*
 * Draws text with `DrawingState.debugFont`, and draws nothing while that font isn't set. The plain
 * variants end in `drawString` and the scaled ones in `drawStringScaled`, while `drawStringGreen`
 * calls the font itself. Functions that take a camera subtract its position first.
 */
import type { Batch } from "./Batch.ts";
import { DrawingState } from "./DrawingState.ts";
import type { DrawingColor, Position } from "./drawingTypes.ts";

export const TOAST_SCALE = 0.7;

export function drawString(
  batch: Batch,
  text: string,
  x: number,
  y: number,
  r: number,
  g: number,
  b: number,
): void {
  DrawingState.debugFont?.drawString(text, batch, x, y, r, g, b, 255, 1, 1);
}

export function drawStringF(
  batch: Batch,
  text: string,
  x: number,
  y: number,
  r: number,
  g: number,
  b: number,
): void {
  drawString(batch, text, Math.trunc(x), Math.trunc(y), r, g, b);
}

export function drawStringRed(batch: Batch, text: string, x: number, y: number): void {
  drawStringF(batch, text, x, y, 255, 0, 0);
}

export function drawStringRedRelative(
  batch: Batch,
  text: string,
  x: number,
  y: number,
  camera: Position,
): void {
  // The position is rounded before the camera is subtracted, and the difference again in
  // `drawStringF`. For x = 10.9 and a camera at 3.5 this gives 6, where `drawStringRedAtPoint`
  // gives 7.
  drawStringRed(batch, text, Math.trunc(x) - camera.x, Math.trunc(y) - camera.y);
}

export function drawStringRedAtPoint(batch: Batch, text: string, point: Position, camera: Position): void {
  drawStringRed(batch, text, point.x - camera.x, point.y - camera.y);
}

export function drawStringRedAtPointScaled(
  batch: Batch,
  text: string,
  point: Position,
  camera: Position,
): void {
  // Unlike the unscaled variants, this path passes fractions of a pixel on to the font.
  drawStringRedScaled(batch, text, point.x - camera.x, point.y - camera.y, 0.5);
}

export function drawStringRedScaled(batch: Batch, text: string, x: number, y: number, scale: number): void {
  drawStringScaled(batch, text, x, y, 255, 0, 0, 255, scale);
}

export function drawStringScaled(
  batch: Batch,
  text: string,
  x: number,
  y: number,
  r: number,
  g: number,
  b: number,
  a: number,
  scale: number,
): void {
  DrawingState.debugFont?.drawStringTinted(text, batch, x, y, r, g, b, a, scale);
}

/** Draws small notes, which may be close together. */
export function drawStringSmall(batch: Batch, text: string, x: number, y: number, color: DrawingColor): void {
  const { r, g, b, a } = color;
  // Rounds here because `drawStringScaled` doesn't.
  drawStringScaled(batch, text, Math.trunc(x), Math.trunc(y), r, g, b, a, 0.27);
}

/** Draws a message at the edge of a developer's screen. It isn't translated. */
export function drawStringGreen(batch: Batch, text: string, x: number, y: number, alpha: number): void {
  DrawingState.debugFont?.drawStringRotated(text, batch, x, y, 0, 255, alpha, TOAST_SCALE, 0);
}
