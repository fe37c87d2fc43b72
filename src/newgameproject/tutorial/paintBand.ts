import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";

/** The dark ground of words over a flight, by its left edge and its middle: whatever moves behind it, they can be read. */
export function paintBand(batch: Batch, left: number, y: number, width: number, height: number): void {
  Bitmap.fillRect(batch, left, y - height / 2, width, height, 26, 13, 74, 170);
}
