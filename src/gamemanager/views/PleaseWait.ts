import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { Timer } from "../Timer.ts";
import type { GameFont } from "../text/GameFont.ts";

const TEXT = "Please Wait";
const SCALE = 1.3;
const MOST_DOTS = 4;

/** A dark veil with a line of growing dots, for work that keeps the player waiting. */
export class PleaseWait {
  private readonly timer = new Timer(0.25);
  private dots = 0;
  private text = TEXT;

  constructor() {
    this.timer.activate();
  }

  paint(batch: Batch, font: GameFont | null, width: number, height: number) {
    Bitmap.fillRect(batch, 0, 0, width, height, 0, 0, 0, 247);
    if (this.timer.update(1)) this.addDot();
    if (!font) return;
    // Measure the text with all its dots, so that it doesn't move while they appear.
    const x = width / 2 - (font.getStringWidth(`${TEXT}. . . .`) * SCALE) / 2;
    font.drawStringScaled(batch, this.text, x, height * 0.35, SCALE);
  }

  private addDot() {
    this.dots = this.dots === MOST_DOTS ? 0 : this.dots + 1;
    this.text = TEXT + ". ".repeat(this.dots);
  }
}
