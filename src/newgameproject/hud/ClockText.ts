/*
 * Paints the remaining seconds of a timed flight, centred on a plate at the counter's place. Both
 * methods ask the flight clock themselves and do nothing while there is no limit.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { getSecondsLeft } from "../flight/flightClock.ts";
import { COUNT } from "./countPlace.ts";
import { makePlateGlass } from "./makePlateGlass.ts";
import { paintPlate } from "./paintPlate.ts";

const SCALE = 1.2;
/** For the last seconds, the clock is red and larger. */
const FEW = 10;
const LARGER = 1.5;

/** Shows how many seconds are left, in flights with a time limit. */
export class ClockText {
  /**
   * No normal count equals -1, so the first paint builds the text.
   */
  private seconds = -1;
  private text = "";
  private readonly glass = makePlateGlass();

  update(): void {
    if (getSecondsLeft() !== null) this.glass.update();
  }

  paint(batch: Batch): void {
    const left = getSecondsLeft();
    const font = GameGlobals.defaultFont;
    if (left === null || !font) return;
    // Rounds up, so 0.4 seconds still show as "1 s", and the red phase begins at exactly 10
    // seconds.
    const seconds = Math.ceil(left);
    if (seconds !== this.seconds) {
      this.seconds = seconds;
      this.text = `${seconds} s`;
    }
    const isShort = seconds <= FEW;
    const scale = isShort ? LARGER : SCALE;
    // Half the scaled width: a text 40 wide at scale 1.5 starts 30 left of the centre.
    const x = COUNT.x - (font.getDrawnWidth(this.text) * scale) / 2;
    const y = COUNT.y - (font.lineHeight * scale) / 2;
    paintPlate(batch, COUNT.x, COUNT.y, this.glass.alpha, 1);
    const othersThanRed = isShort ? 90 : 255;
    font.drawStringTinted(this.text, batch, x, y, 255, othersThanRed, othersThanRed, 255, scale);
  }
}
