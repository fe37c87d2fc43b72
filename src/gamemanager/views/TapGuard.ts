import { Clock } from "../../platform/loop/Clock.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";
import { DOUBLE_PRESS, NEVER, PressGuard } from "./PressGuard.ts";

/** How many milliseconds a player needs to see what has opened under his finger, and to hold back a tap. */
const SEEN = 500;
/**
 * The width of a fingertip in pixels. Taps that are closer are at the same place: "EXIT" and the "No" that opens beside
 * it are just further apart. A hasty tap may slip further than `isSwipe` allows, but a finger that has moved this far was
 * surely swiping.
 */
const FINGERTIP = 55;

/**
 * Tells accidental taps from those that the player means. A tap at another place than the last one always counts. At the
 * same place, a tap counts
 * - `DOUBLE_PRESS` after the last one that counted, otherwise a double tap would pay twice;
 * - if something has opened there since, only once the player has seen it, because until then he still means what was
 * there before;
 * - if something has closed there since, as soon as he pauses, because he knows what lies below.
 *
 * Where players tap fast, each tap counts (`GameView.isHammeredAt`).
 */
export class TapGuard extends PressGuard {
  /** Where the last tap was. */
  private readonly place = { x: 0, y: 0 };
  /** The time of the last tap that counted. */
  private counted = NEVER;
  /** The page, and the panels and dialogs that have opened over it. The last one gets the taps. */
  private readonly pile: object[] = [];
  /** True if the last one lay below something that has closed. The player knows it, and needs no time to see it. */
  private isKnown = false;

  /** Call this in each step with what gets the taps now: the page itself, or something over it. */
  watch(page: GameView, top: object): void {
    const { pile } = this;
    if (page !== pile[0]) {
      pile.splice(0, pile.length, page);
      this.noteChange();
      this.isKnown = false;
    }
    if (top === pile.at(-1)) return;
    const place = pile.indexOf(top);
    this.noteChange();
    this.isKnown = place >= 0;
    if (this.isKnown) pile.length = place + 1;
    else pile.push(top);
  }

  /** Returns true if a tap on `view` counts. `top` is what gets the taps now. */
  accepts(view: GameView, top: object, x: number, y: number): boolean {
    const time = Clock.steady();
    // Keys choose by a tap, too. `KeyGuard` has let them through.
    const counts =
      !ButtonSelector.pointerMode || view.isHammeredAt(x, y) || this.isMeant(view, top, x, y, time);
    this.notePress(time, counts);
    if (counts) this.counted = time;
    this.place.x = x;
    this.place.y = y;
    return counts;
  }

  private isMeant(view: GameView, top: object, x: number, y: number, time: number): boolean {
    if (Math.hypot(x - this.place.x, y - this.place.y) >= FINGERTIP) return true;
    // Until something has run its first step, the player still sees what was there before.
    if (top !== this.pile.at(-1) || time - this.counted < DOUBLE_PRESS) return false;
    // Players who go back several pages in a row know where the arrow is.
    if (view.isWayBackAt(x, y)) return true;
    if (this.isBlind(time)) return false;
    return !this.isNew || this.isKnown || time - this.changed >= SEEN;
  }

  /** Call this when a finger comes up. After a swipe, the next tap may follow at once. */
  release(startX: number, startY: number, x: number, y: number): void {
    if (Math.hypot(x - startX, y - startY) >= FINGERTIP) this.counted = this.last = NEVER;
  }
}
