import { Clock } from "../../platform/loop/Clock.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";

/** Two taps at the same place within this many milliseconds are one accidental double tap. */
export const DOUBLE_TAP = 325;
/** How many milliseconds it takes to see what has opened under the finger, and to hold back a tap. */
const SEEN = 500;
/** After this many milliseconds, even a player who has tapped on all the while means what he sees. */
const WELL_SEEN = 1000;
/** The width of a fingertip in pixels. Taps that are closer are at the same place. A finger that moves further swipes. */
const FINGERTIP = 60;

/**
 * Tells accidental taps from those that the player means. At the same place, a tap counts only `DOUBLE_TAP` after the
 * last one that counted, otherwise a double tap would pay twice. And what has opened there since counts only once the
 * player has seen it, because until then he still means what was there before.
 *
 * Where players tap fast, each tap counts (`GameView.isHammeredAt`). So does each key, because keys show what they
 * choose.
 */
export class TapGuard {
  private last = { time: Number.NEGATIVE_INFINITY, x: 0, y: 0 };
  /** The time of the last tap that counted. */
  private counted = Number.NEGATIVE_INFINITY;
  /** The page, and the panels and dialogs that have opened over it. The last one gets the taps. */
  private readonly pile: object[] = [];
  /** When the last of them opened. */
  private opened = Number.NEGATIVE_INFINITY;
  /** True if something has opened or closed since the last tap that counted. */
  private hasChanged = false;

  /** Call this in each step with what gets the taps now: the page itself, or something over it. */
  watch(page: GameView, top: object): void {
    const { pile } = this;
    if (top === pile.at(-1)) return;
    this.hasChanged = true;
    if (page !== pile[0]) pile.length = 0;
    const place = pile.indexOf(top);
    // What lay below something that has closed is known to the player.
    if (place >= 0) {
      pile.length = place + 1;
      this.opened = Number.NEGATIVE_INFINITY;
    } else {
      if (pile.length === 0 && top !== page) pile.push(page);
      pile.push(top);
      this.opened = Clock.steady();
    }
  }

  /** Returns true if a tap on `view` counts. `top` is what gets the taps now. */
  accepts(view: GameView, top: object, x: number, y: number): boolean {
    const time = Clock.steady();
    const counts =
      !ButtonSelector.pointerMode || view.isHammeredAt(x, y) || this.isMeant(view, top, x, y, time);
    this.last = { time, x, y };
    if (!counts) return false;
    this.counted = time;
    this.hasChanged = false;
    return true;
  }

  private isMeant(view: GameView, top: object, x: number, y: number, time: number): boolean {
    if (Math.hypot(x - this.last.x, y - this.last.y) >= FINGERTIP) return true;
    // Until something has run its first step, the player still sees what was there before.
    if (top !== this.pile.at(-1) || time - this.counted < DOUBLE_TAP) return false;
    // Players who go back several pages in a row know where the arrow is.
    if (!this.hasChanged || view.isWayBackAt(x, y)) return true;
    return time - this.opened >= (time - this.last.time < DOUBLE_TAP ? WELL_SEEN : SEEN);
  }

  /** Call this when a finger comes up. After a swipe, the next tap may follow at once. */
  release(startX: number, startY: number, x: number, y: number): void {
    if (Math.hypot(x - startX, y - startY) >= FINGERTIP)
      this.counted = this.last.time = Number.NEGATIVE_INFINITY;
  }
}
