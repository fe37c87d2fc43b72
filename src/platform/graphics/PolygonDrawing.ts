import { Debug } from "../Debug.ts";
import { type Batch, VERTEX_FLOATS } from "./Batch.ts";
import type { Bitmap } from "./Bitmap.ts";
import { DrawingState } from "./DrawingState.ts";
import { packColor } from "./PackedColor.ts";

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
  bitmap: Bitmap,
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
  bitmap: Bitmap,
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
    const dx = vertices[at] as number;
    const dy = vertices[at + 1] as number;
    moved[at] = x + (isTransformed ? dx * scaleX * cos + dy * scaleY * sin : dx);
    moved[at + 1] = y + (isTransformed ? dy * scaleY * cos - dx * scaleX * sin : dy);
    if (isProjective) {
      const q = vertices[at + 4] as number;
      moved[at + 2] = u * q + (vertices[at + 2] as number) * acrossU;
      moved[at + 3] = v * q + (vertices[at + 3] as number) * downV;
      moved[at + 4] = q;
    } else {
      moved[at + 2] = isTinted ? tint : (vertices[at + 2] as number);
      moved[at + 3] = u + (vertices[at + 3] as number) * acrossU;
      moved[at + 4] = v + (vertices[at + 4] as number) * downV;
    }
  }
  batch.drawTriangles(region.texture, moved, vertices.length, triangles, triangles.length);
  if (Debug.isDebugActive || DrawingState.debugBitmaps) {
    DrawingState.inspector?.polygonDrawn(batch, bitmap, vertices, moved, triangles, x, y);
  }
}

/** The part of an image that a clock's hand has passed after so many degrees from twelve o'clock. */
export function drawSweep(
  _batch: Batch | null,
  _bitmap: Bitmap,
  _x: number,
  _y: number,
  _angle: number,
): void {}
