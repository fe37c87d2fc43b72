/*
 * Draws a bitmap as a tiled strip between two world points, refilling one module-level placement
 * on each call.
 */
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";

const place = new ImagePlace();
place.repeats = true;

/** Repeats a picture along the way from one point to another. */
export function paintStrip(
  batch: Batch,
  picture: Bitmap,
  from: Readonly<Point>,
  to: Readonly<Point>,
  scaleX: number,
  scaleY: number,
  camera: Readonly<Point>,
): void {
  place.x = from.x - camera.x;
  place.y = from.y - camera.y;
  // With the pivot at half the height, the strip turns about its centre line.
  place.pivotY = picture.height / 2;
  place.rows = picture.height;
  // Columns are counted before scaling: a distance of 300 at scaleX 2 needs 150. scaleX must not
  // be 0.
  place.columns = Utility.distanceBetweenPoints(from, to) / scaleX;
  place.scaleX = scaleX;
  place.scaleY = scaleY;
  place.rotation = Utility.angleToPoint(from, to);
  Bitmap.drawBitmapAt(batch, picture, place);
}
