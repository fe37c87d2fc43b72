import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";

const HEIGHT = 22;

/** Draws the same meter as the page at its start, so that the player sees that the game isn't stuck. */
export function paintDownloadMeter(
  batch: Batch,
  screenWidth: number,
  screenHeight: number,
  share: number,
): void {
  const top = screenHeight - HEIGHT;
  Bitmap.fillRect(batch, 0, top, screenWidth, HEIGHT, 42, 26, 94, 255);
  Bitmap.fillRect(batch, 0, top, screenWidth * share, HEIGHT, 243, 96, 67, 255);
}
