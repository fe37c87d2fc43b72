import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { packColor } from "../../platform/graphics/PackedColor.ts";

const WIDTH = 10;
const HEIGHT = 8;
/** How far the squares run in a step, in pixels. */
const PACE = 0.25;

/** A row of white squares that runs to the right. Unlike a stretched picture, it is sharp and square at any length. */
export class RunningChequers {
  private shift = 0;

  update(): void {
    this.shift = (this.shift + PACE) % (2 * WIDTH);
  }

  paint(batch: Batch, left: number, right: number, top: number, alpha: number): void {
    const square = Bitmap.pixelBitmap?.sprite;
    if (!square) return;
    square.color = packColor(255, 255, 255, alpha);
    square.originX = square.originY = square.rotation = 0;
    square.y = top;
    square.scaleY = HEIGHT;
    for (let x = left - WIDTH + this.shift; x < right; x += 2 * WIDTH) {
      square.x = Math.max(left, x);
      square.scaleX = Math.min(right, x + WIDTH) - square.x;
      square.draw(batch);
    }
  }
}
