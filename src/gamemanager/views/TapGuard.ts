import { Clock } from "../../platform/loop/Clock.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";

/** Two taps within this many milliseconds are one accidental double tap. */
export const DOUBLE_TAP = 325;
/** Its taps are less than this many pixels of the screen apart. The middles of buttons are further from each other. */
const JITTER = 40;
/** How many milliseconds a player needs to see that something else has opened under his finger. */
const UNSEEN = 200;

/**
 * Tells accidental taps from those that the player means. At the place of his last tap, the next one is an accident
 * - within `DOUBLE_TAP`, or it would pay twice,
 * - and if something else has opened there meanwhile, until he has seen it and stops to tap, because he still means what
 *   was there before.
 *
 * Where players tap fast, each tap counts (`GameView.isHammeredAt`). So does each key, because keys show what they
 * choose.
 */
export class TapGuard {
  private last = { time: Number.NEGATIVE_INFINITY, x: 0, y: 0 };
  /** The time of the last tap that counted. */
  private counted = Number.NEGATIVE_INFINITY;
  /** The page, panel or dialog that gets the taps, and since when. */
  private top: object | null = null;
  private opened = Number.NEGATIVE_INFINITY;
  /** False if the player has seen it before, such as the page below a dialog that has closed. */
  private isNew = false;
  private readonly seen = new WeakSet<object>();

  /** Call this in each step with what gets the taps now. */
  watch(top: object): void {
    if (top === this.top) return;
    this.top = top;
    this.opened = Clock.steady();
    this.isNew = !this.seen.has(top);
    this.seen.add(top);
  }

  /** Returns true if a tap on `view` counts. `top` is what gets the taps now. */
  accepts(view: GameView, top: object, x: number, y: number): boolean {
    const time = Clock.steady();
    const isMeant =
      !ButtonSelector.pointerMode || view.isHammeredAt(x, y) || this.isMeant(view, top, time, x, y);
    this.last = { time, x, y };
    if (isMeant) this.counted = time;
    return isMeant;
  }

  private isMeant(view: GameView, top: object, time: number, x: number, y: number): boolean {
    const { last, counted, opened } = this;
    if (Math.hypot(x - last.x, y - last.y) >= JITTER) return true;
    // Until something has run its first step, the player still sees what was there before.
    if (time - counted < DOUBLE_TAP || top !== this.top) return false;
    // Players who go back several pages in a row know where the arrow is.
    if (opened < counted || view.isWayBackAt(x, y)) return true;
    return time - last.time >= DOUBLE_TAP && (!this.isNew || time - opened >= UNSEEN);
  }

  /** Call this when a finger comes up. After a swipe, the next tap may follow at once. */
  release(startX: number, startY: number, x: number, y: number): void {
    if (Math.hypot(x - startX, y - startY) >= JITTER)
      this.counted = this.last.time = Number.NEGATIVE_INFINITY;
  }
}
