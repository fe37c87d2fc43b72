import type { Batch } from "./Batch.ts";
import { bitmapHost } from "./BitmapHost.ts";
import { DrawingState } from "./DrawingState.ts";
import { drawPolygon } from "./ShapeDrawing.ts";
import { drawStringScaled } from "./TextDrawing.ts";

const outline = new Float32Array(8);

/** Draws a line around the four corners of an image, and its running number and name. */
export function outlineImage(batch: Batch, path: string, x: number, y: number, corners: Float32Array): void {
  if (path.includes("pixel.png") || path.includes("font")) return;
  for (let corner = 0; corner < 4; corner++) {
    outline[corner * 2] = corners[corner * 5] as number;
    outline[corner * 2 + 1] = corners[corner * 5 + 1] as number;
  }
  // The outline's own lines and letters are images too.
  DrawingState.outline = null;
  const thickness = Math.round(1 / bitmapHost.getCameraZoom());
  drawPolygon(batch, outline, thickness, 4, 226, 70, 226, 255, 0, 0);
  drawStringScaled(batch, `${DrawingState.debugLabelCounter++}: ${path}`, x, y, 0, 0, 255, 255, 0.5);
  DrawingState.outline = outlineImage;
}
