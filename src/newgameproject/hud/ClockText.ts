import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { getSecondsLeft } from "../flight/flightClock.ts";
import { paintPlate } from "./paintPlate.ts";

/** Where time and waves are counted: bosses come in the middle. */
export const COUNT_X = 980;
const Y = 16;
const SCALE = 1.4;
/** The last seconds are written in red, and larger. */
const FEW = 10;
const LARGER = 1.8;
const PLATE = { y: 42, scale: 1.1 } as const;

/** The seconds that are left, in flights against the clock. */
export class ClockText {
  private seconds = -1;
  private text = "";

  paint(batch: Batch): void {
    const left = getSecondsLeft();
    const font = GameGlobals.defaultFont;
    if (left === null || !font) return;
    const seconds = Math.ceil(left);
    if (seconds !== this.seconds) {
      this.seconds = seconds;
      this.text = `${seconds} s`;
    }
    const isShort = seconds <= FEW;
    const scale = isShort ? LARGER : SCALE;
    const x = COUNT_X - (font.getDrawnWidth(this.text) * scale) / 2;
    paintPlate(batch, COUNT_X, PLATE.y, 255, PLATE.scale);
    const othersThanRed = isShort ? 90 : 255;
    font.drawStringTinted(this.text, batch, x, Y, 255, othersThanRed, othersThanRed, 255, scale);
  }
}
