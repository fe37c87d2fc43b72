/*
 * Draws one centred line of text whose opacity falls from full to nothing over its lifetime. The
 * place across the screen is fixed at creation, while height and opacity are worked out at each
 * paint. The owner must drop expired messages, as painting doesn't check for that.
 */
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_HEIGHT } from "../platform/graphics/screen.ts";
import { TOAST_SCALE } from "../platform/graphics/TextDrawing.ts";
import { Clock } from "../platform/loop/Clock.ts";

/** A line at the bottom of the screen that fades away. */
export class ToastMessage {
  private readonly created = Clock.steady();
  private readonly lineHeight = (Bitmap.debugFont?.lineHeight ?? 0) * TOAST_SCALE;
  private readonly x: number;

  constructor(
    private readonly text: string,
    private readonly milliseconds: number,
  ) {
    // Half of the text's width, rounded before scaling: 201 at a scale of 2 gives 100 * 2 = 200.
    const width = Math.trunc((Bitmap.debugFont?.getStringWidth(text) ?? 0) / 2) * TOAST_SCALE;
    this.x = Math.trunc(SCREEN_CENTER_X - width);
  }

  get isExpired(): boolean {
    return Clock.steady() - this.created > this.milliseconds;
  }

  /** Draws the message. Later messages appear above earlier ones. */
  paint(batch: Batch, index: number): void {
    const share = (Clock.steady() - this.created) / this.milliseconds;
    const y = Math.trunc(SCREEN_HEIGHT - this.lineHeight * 2) - index * this.lineHeight;
    // After a quarter of the time, 255 * 0.75 is cut to 191.
    const alpha = Math.trunc(255 * (1 - share));
    Bitmap.drawStringGreen(batch, this.text, this.x, y, alpha);
  }
}
