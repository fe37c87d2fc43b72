import { Debug } from "../Debug.ts";
import { type Batch, VERTEX_FLOATS } from "./Batch.ts";
import { DrawingState } from "./DrawingState.ts";
import type { Picture } from "./drawingTypes.ts";
import { ImagePlace } from "./ImageDrawing.ts";
import { packColorInto, WHITE } from "./PackedColor.ts";

const DEGREES = Math.PI / 180;

/** The moved vertices of one list. The array grows with the longest list. */
let moved = new Float32Array(500);
const tinted = { color: WHITE };

/**
 * Draws textured triangles at a place. Each vertex is x, y, packed colour, u, v. u and v go from 0 to 1 across the
 * image, with v = 0 at its top. While the batch uses the projective shader, a vertex is x, y, s, t, q. If the place's
 * colour is opaque white, the vertices keep their own colours.
 */
export function drawTexturedPolygon(
  batch: Batch | null,
  vertices: Float32Array,
  triangles: Uint16Array,
  bitmap: Picture,
  place: Readonly<ImagePlace>,
): void {
  const angle = place.rotation * DEGREES;
  drawTexturedPolygonSinCos(batch, vertices, triangles, bitmap, place, Math.sin(angle), Math.cos(angle));
}

/** Does the same for a caller who already has the sine and cosine of the place's rotation. */
export function drawTexturedPolygonSinCos(
  batch: Batch | null,
  vertices: Float32Array,
  triangles: Uint16Array,
  bitmap: Picture,
  place: Readonly<ImagePlace>,
  sin: number,
  cos: number,
): void {
  const region = bitmap.sprite;
  if (!batch || !region) return;
  if (moved.length < vertices.length) moved = new Float32Array(vertices.length * 2);
  const { u, v } = region;
  const acrossU = region.u2 - u;
  const downV = region.v2 - v;
  const isProjective = batch.getShader() === "projective";
  const { x, y, rotation, scaleX, scaleY, red, green, blue, alpha } = place;
  const isTinted = red !== 255 || green !== 255 || blue !== 255 || alpha !== 255;
  if (isTinted) packColorInto(tinted, place);
  const isTransformed = rotation !== 0 || scaleX !== 1 || scaleY !== 1;
  for (let at = 0; at < vertices.length; at += VERTEX_FLOATS) {
    const dx = vertices[at]!;
    const dy = vertices[at + 1]!;
    moved[at] = x + (isTransformed ? dx * scaleX * cos + dy * scaleY * sin : dx);
    moved[at + 1] = y + (isTransformed ? dy * scaleY * cos - dx * scaleX * sin : dy);
    if (isProjective) {
      const q = vertices[at + 4]!;
      moved[at + 2] = u * q + vertices[at + 2]! * acrossU;
      moved[at + 3] = v * q + vertices[at + 3]! * downV;
      moved[at + 4] = q;
    } else {
      moved[at + 2] = isTinted ? tinted.color : vertices[at + 2]!;
      moved[at + 3] = u + vertices[at + 3]! * acrossU;
      moved[at + 4] = v + vertices[at + 4]! * downV;
    }
  }
  batch.drawTriangles(region.texture, moved, vertices.length, triangles, triangles.length);
  if (Debug.isDebugActive || DrawingState.debugBitmaps) {
    DrawingState.inspector?.polygonDrawn(batch, bitmap, vertices, moved, triangles, x, y);
  }
}

/**
 * In degrees. The swept area is a fan of triangles, each of which ends at the middle of an edge, at a corner, or at the
 * hand.
 */
const SWEEP_STEP = 45;
const slice = new Float32Array(3 * VERTEX_FLOATS);
const sweepPlace = new ImagePlace();
const SLICE_TRIANGLE = Uint16Array.of(0, 1, 2);

/**
 * Draws the part of an image at (x, y) that a clock's hand has passed when it is `angle` degrees from twelve o'clock.
 */
export function drawSweep(
  batch: Batch | null,
  bitmap: Picture,
  x: number,
  y: number,
  angle: number,
  scale = 1,
): void {
  const end = Math.min(angle, 360);
  sweepPlace.x = x;
  sweepPlace.y = y;
  sweepPlace.scaleX = sweepPlace.scaleY = scale;
  placeInSlice(0, bitmap, 0.5, 0.5);
  for (let from = 0; from < end; from += SWEEP_STEP) {
    placeOnEdge(1, bitmap, from);
    placeOnEdge(2, bitmap, Math.min(from + SWEEP_STEP, end));
    drawTexturedPolygonSinCos(batch, slice, SLICE_TRIANGLE, bitmap, sweepPlace, 0, 1);
  }
}

function placeOnEdge(corner: number, bitmap: Picture, angle: number): void {
  const across = Math.sin(angle * DEGREES);
  const down = -Math.cos(angle * DEGREES);
  const reach = 0.5 / Math.max(Math.abs(across), Math.abs(down));
  placeInSlice(corner, bitmap, 0.5 + across * reach, 0.5 + down * reach);
}

function placeInSlice(corner: number, bitmap: Picture, u: number, v: number): void {
  const at = corner * VERTEX_FLOATS;
  slice[at] = u * bitmap.width;
  slice[at + 1] = v * bitmap.height;
  slice[at + 2] = WHITE;
  slice[at + 3] = u;
  slice[at + 4] = v;
}
