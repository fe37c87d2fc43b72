import { Clock } from "../../platform/loop/Clock.ts";

/** How many milliseconds a player needs to notice something new on the screen. */
const UNSEEN = 500;

/** Tells whether something on the screen is so new that a tap on it still means what was there before. */
export class Novelty {
  private shown: unknown = null;
  /** When it appeared. */
  since = Number.NEGATIVE_INFINITY;

  /** Notes what is there now, or null for nothing. Call it in each step, or whenever that changes. */
  watch(shown: unknown, since?: number): void {
    if (shown === this.shown) return;
    this.shown = shown;
    this.since = since ?? Clock.steady();
  }

  get isNew(): boolean {
    return this.shown !== null && Clock.steady() - this.since < UNSEEN;
  }
}
