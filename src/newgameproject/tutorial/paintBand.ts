import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";

/**
 * Paints a dark band, so that words can be read whatever moves behind them. `left` is its left edge, `y` its middle.
 */
export function paintBand(batch: Batch, left: number, y: number, width: number, height: number): void {
  Bitmap.fillRect(batch, left, y - height / 2, width, height, 26, 13, 74, 170);
}
