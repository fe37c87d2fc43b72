import { Clock } from "../../platform/loop/Clock.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";

/** Two taps at the same place within this many milliseconds are one accidental double tap. */
export const DOUBLE_TAP = 325;
/** Taps at the same place are less than this many pixels apart. The middles of two buttons are further apart. */
const JITTER = 40;
/** Pixels. A hasty tap may slip further than `TAP_RADIUS`, but a finger that has moved this far was surely swiping. */
const SWIPE = 60;

/**
 * Tells accidental taps from those that the player means. At the same place, a tap counts only `DOUBLE_TAP` after the
 * last one that counted, otherwise a double tap would pay twice. If something else has opened since, it counts only
 * `DOUBLE_TAP` after any tap, because a player who taps on still means what was there before.
 *
 * Where players tap fast, each tap counts (`GameView.isHammeredAt`). So does each key, because keys show what they
 * choose.
 */
export class TapGuard {
  private last = { time: Number.NEGATIVE_INFINITY, x: 0, y: 0 };
  /** The time of the last tap that counted. */
  private counted = Number.NEGATIVE_INFINITY;
  /** The page, panel or dialog that gets the taps. */
  private top: object | null = null;
  /** True if that has changed since the last tap that counted. */
  private hasChanged = false;

  /** Call this in each step with what gets the taps now. */
  watch(top: object): void {
    if (top !== this.top) this.hasChanged = true;
    this.top = top;
  }

  /** Returns true if a tap on `view` counts. `top` is what gets the taps now. */
  accepts(view: GameView, top: object, x: number, y: number): boolean {
    const time = Clock.steady();
    const counts =
      !ButtonSelector.pointerMode ||
      Math.hypot(x - this.last.x, y - this.last.y) >= JITTER ||
      view.isHammeredAt(x, y) ||
      // Until something has run its first step, the player still sees what was there before.
      (top === this.top && time - this.findStart(view, x, y) >= DOUBLE_TAP);
    this.last = { time, x, y };
    if (!counts) return false;
    this.counted = time;
    this.hasChanged = false;
    return true;
  }

  /** Returns the time of the tap after which the player has to wait. */
  private findStart(view: GameView, x: number, y: number): number {
    // Players who go back several pages in a row know where the arrow is.
    return this.hasChanged && !view.isWayBackAt(x, y) ? this.last.time : this.counted;
  }

  /** Call this when a finger comes up. After a swipe, the next tap may follow at once. */
  release(startX: number, startY: number, x: number, y: number): void {
    if (Math.hypot(x - startX, y - startY) >= SWIPE) this.counted = this.last.time = Number.NEGATIVE_INFINITY;
  }
}
