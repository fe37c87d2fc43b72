import { Clock } from "../../platform/loop/Clock.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";

/** Two taps within this many milliseconds are one accidental double tap. */
export const DOUBLE_TAP = 325;
/** The second tap is less than this many pixels of the screen away from the first. Buttons are further apart. */
const JITTER = 60;
/** How many milliseconds a player needs to see that something else has opened under his finger. */
const UNSEEN = 200;

/**
 * Tells accidental taps from those that the player means. At the place of his last tap, the next one is an accident
 * - within `DOUBLE_TAP`, or it would pay twice,
 * - and within `UNSEEN` after something else has opened there, because he still means what was there before.
 *
 * Where players tap fast, each tap counts (`GameView.isHammeredAt`). So does each key, because keys show what they
 * choose.
 */
export class TapGuard {
  /** The last tap that counted. */
  private last = { time: Number.NEGATIVE_INFINITY, x: 0, y: 0 };
  /** The page, panel or dialog that gets the taps, and when the player first saw it. */
  private top: object | null = null;
  private opened = Number.NEGATIVE_INFINITY;

  /** Call this in each step with what gets the taps now. */
  watch(top: object): void {
    if (top !== this.top) this.opened = Clock.steady();
    this.top = top;
  }

  /** Returns true if a tap on `view` counts. `top` is what gets the taps now. */
  accepts(view: GameView, top: object, x: number, y: number): boolean {
    const time = Clock.steady();
    const isAtLast = Math.hypot(x - this.last.x, y - this.last.y) < JITTER;
    if (isAtLast && ButtonSelector.pointerMode && !view.isHammeredAt(x, y)) {
      // Until something has run its first step, the player still sees what was there before.
      if (time - this.last.time < DOUBLE_TAP || top !== this.top) return false;
      // Players who go back several pages in a row know where the arrow is.
      if (time - this.opened < UNSEEN && !view.isWayBackAt(x, y)) return false;
    }
    this.last = { time, x, y };
    return true;
  }

  /** Call this when a finger comes up. After a swipe, the next tap may follow at once. */
  release(startX: number, startY: number, x: number, y: number): void {
    if (Math.hypot(x - startX, y - startY) >= JITTER) this.last.time = Number.NEGATIVE_INFINITY;
  }
}
