import { Debug } from "../Debug.ts";
import { type Batch, VERTEX_FLOATS } from "./Batch.ts";
import { DrawingState } from "./DrawingState.ts";
import type { Picture } from "./drawingTypes.ts";
import { packColor, WHITE } from "./PackedColor.ts";

const DEGREES = Math.PI / 180;

/** Holds the moved vertices of one list; grows with the longest. */
let moved = new Float32Array(500);

/**
 * Draws textured triangles about the point (x, y). Each vertex is x, y, packed colour, u, v, with u and v from 0
 * to 1 across the image and v = 0 at its top. While the batch uses the projective shader a vertex is x, y, s, t, q.
 * White opaque leaves the vertices their own colours. Degrees, anticlockwise.
 */
export function drawTexturedPolygon(
  batch: Batch | null,
  vertices: Float32Array,
  x: number,
  y: number,
  rotation: number,
  scaleX: number,
  scaleY: number,
  triangles: Uint16Array,
  bitmap: Picture,
  r: number,
  g: number,
  b: number,
  a: number,
): void {
  const sin = rotation === 0 ? 0 : Math.sin(rotation * DEGREES);
  const cos = rotation === 0 ? 1 : Math.cos(rotation * DEGREES);
  drawTexturedPolygonSinCos(
    batch,
    vertices,
    x,
    y,
    rotation,
    scaleX,
    scaleY,
    triangles,
    bitmap,
    r,
    g,
    b,
    a,
    sin,
    cos,
  );
}

/** As `drawTexturedPolygon`, for callers that know the sine and cosine already. */
export function drawTexturedPolygonSinCos(
  batch: Batch | null,
  vertices: Float32Array,
  x: number,
  y: number,
  rotation: number,
  scaleX: number,
  scaleY: number,
  triangles: Uint16Array,
  bitmap: Picture,
  r: number,
  g: number,
  b: number,
  a: number,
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
  const isTinted = r !== 255 || g !== 255 || b !== 255 || a !== 255;
  const tint = isTinted ? packColor(r, g, b, a) : 0;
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
      moved[at + 2] = isTinted ? tint : vertices[at + 2]!;
      moved[at + 3] = u + vertices[at + 3]! * acrossU;
      moved[at + 4] = v + vertices[at + 4]! * downV;
    }
  }
  batch.drawTriangles(region.texture, moved, vertices.length, triangles, triangles.length);
  if (Debug.isDebugActive || DrawingState.debugBitmaps) {
    DrawingState.inspector?.polygonDrawn(batch, bitmap, vertices, moved, triangles, x, y);
  }
}

/** A sweep is a fan of triangles: each ends at the middle of an edge, at a corner, or at the hand. */
const SWEEP_STEP = 45;
const slice = new Float32Array(3 * VERTEX_FLOATS);
const SLICE_TRIANGLE = Uint16Array.of(0, 1, 2);

/** The part of an image at (x, y) that a clock's hand has passed after so many degrees from twelve o'clock. */
export function drawSweep(batch: Batch | null, bitmap: Picture, x: number, y: number, angle: number): void {
  const end = Math.min(angle, 360);
  placeInSlice(0, bitmap, 0.5, 0.5);
  for (let from = 0; from < end; from += SWEEP_STEP) {
    placeOnEdge(1, bitmap, from);
    placeOnEdge(2, bitmap, Math.min(from + SWEEP_STEP, end));
    drawTexturedPolygon(batch, slice, x, y, 0, 1, 1, SLICE_TRIANGLE, bitmap, 255, 255, 255, 255);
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
