/*
 * Lays one translucent rectangle over everything painted so far, so callers must paint it before
 * their panel.
 */
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";

/** Darkens everything that lies below a panel. */
export function paintVeil(batch: Batch, alpha: number): void {
  Bitmap.fillRect(batch, 0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 29, 16, 96, alpha);
}
