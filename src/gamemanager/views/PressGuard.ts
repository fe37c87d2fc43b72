import { Clock } from "../../platform/loop/Clock.ts";

export const NEVER = Number.NEGATIVE_INFINITY;
/** Two presses within this many milliseconds are one accidental double press. */
export const DOUBLE_PRESS = 325;
/** After this many milliseconds, even a player who has pressed fast all the while means what he sees. */
const WELL_SEEN = 1000;

/**
 * Tells accidental presses from those that the player means. If a press brings something else to light, a second one that
 * follows at once still means what was there before.
 */
export abstract class PressGuard {
  /** The time of the last press, in milliseconds. */
  protected last = NEVER;
  /** When something else came to light. */
  protected changed = NEVER;
  /** True if no press has counted since then. */
  protected isNew = false;

  /** Call this when something else comes to light. */
  protected noteChange(): void {
    this.changed = Clock.steady();
    this.isNew = true;
  }

  protected notePress(time: number, counts: boolean): void {
    this.last = time;
    if (counts) this.isNew = false;
  }

  /** True if the player presses on fast and can't have seen yet what has come to light. */
  protected isBlind(time: number): boolean {
    return this.isNew && time - this.last < DOUBLE_PRESS && time - this.changed < WELL_SEEN;
  }
}
