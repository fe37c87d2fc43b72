import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";

const HEIGHT = 22;

/** The meter that the player knows from the page's start: a view that waits for its files isn't stuck. */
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
