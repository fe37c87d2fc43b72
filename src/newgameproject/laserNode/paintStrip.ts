import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";

/** Lays a picture again and again along a line that begins at this place. */
export function paintStrip(
  batch: Batch,
  picture: Bitmap,
  x: number,
  y: number,
  length: number,
  height: number,
  angle: number,
  scale: number,
  camera: Point,
): void {
  const width = Math.trunc(length / scale);
  Bitmap.drawBitmapRegionRelative(
    batch,
    picture,
    x,
    y - height / 2,
    0,
    width,
    height,
    height / 2,
    angle,
    scale,
    scale,
    camera,
  );
}
