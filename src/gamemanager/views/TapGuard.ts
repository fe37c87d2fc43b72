import { Clock } from "../../platform/loop/Clock.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";

/** Two taps at the same place within this many milliseconds are one accidental double tap. */
export const DOUBLE_TAP = 325;
/** How many milliseconds a player needs to see what has opened under his finger, and to hold back a tap. */
const SEEN = 500;
/** After this many milliseconds, even a player who has tapped fast all the while means what he sees. */
const WELL_SEEN = 1000;
/**
 * The width of a fingertip in pixels. Taps that are closer are at the same place: "EXIT" and the "No" that opens beside
 * it are just further apart. A hasty tap may slip further than `isSwipe` allows, but a finger that has moved this far was
 * surely swiping.
 */
const FINGERTIP = 55;

/**
 * Tells accidental taps from those that the player means. A tap at another place than the last one always counts. At the
 * same place, a tap counts
 * - `DOUBLE_TAP` after the last one that counted, otherwise a double tap would pay twice;
 * - if something has opened there since, only once the player has seen it, because until then he still means what was
 * there before.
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
  /** When the last one opened. That was long ago if it lay below something that has closed: the player knows it. */
  private opened = Number.NEGATIVE_INFINITY;

  /** Call this in each step with what gets the taps now: the page itself, or something over it. */
  watch(page: GameView, top: object): void {
    const { pile } = this;
    if (page !== pile[0]) {
      pile.splice(0, pile.length, page);
      this.opened = Clock.steady();
    }
    if (top === pile.at(-1)) return;
    const place = pile.indexOf(top);
    if (place < 0) {
      pile.push(top);
      this.opened = Clock.steady();
    } else {
      pile.length = place + 1;
      this.opened = Number.NEGATIVE_INFINITY;
    }
  }

  /** Returns true if a tap on `view` counts. `top` is what gets the taps now. */
  accepts(view: GameView, top: object, x: number, y: number): boolean {
    const time = Clock.steady();
    const counts =
      !ButtonSelector.pointerMode || view.isHammeredAt(x, y) || this.isMeant(view, top, x, y, time);
    this.last = { time, x, y };
    if (counts) this.counted = time;
    return counts;
  }

  private isMeant(view: GameView, top: object, x: number, y: number, time: number): boolean {
    if (Math.hypot(x - this.last.x, y - this.last.y) >= FINGERTIP) return true;
    // Until something has run its first step, the player still sees what was there before.
    if (top !== this.pile.at(-1) || time - this.counted < DOUBLE_TAP) return false;
    // Players who go back several pages in a row know where the arrow is.
    if (this.opened < this.counted || view.isWayBackAt(x, y)) return true;
    return time - this.opened >= (time - this.last.time < DOUBLE_TAP ? WELL_SEEN : SEEN);
  }

  /** Call this when a finger comes up. After a swipe, the next tap may follow at once. */
  release(startX: number, startY: number, x: number, y: number): void {
    if (Math.hypot(x - startX, y - startY) >= FINGERTIP)
      this.counted = this.last.time = Number.NEGATIVE_INFINITY;
  }
}
