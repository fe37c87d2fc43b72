import { keysOf, type Moment } from "../motion.ts";
import type { Animation } from "../workshop.ts";

/** Seconds after a view has opened until everything is in its place. */
export const ENTRANCE = 2;
const FALL = 0.15;

/**
 * Makes the animation with which a view opens, and the loop of `length` seconds that follows. `at` gets the time in the
 * loop and the seconds since the view opened, which stop at `ENTRANCE`. `near` goes to `keysOf`.
 */
export function enterAndLoop(
  length: number,
  at: (seconds: number, since: number) => Moment,
  near = 1,
): { readonly enter: Animation; readonly idle: Animation } {
  return {
    enter: keysOf(ENTRANCE, (since) => at(length - ENTRANCE + since, since), near),
    idle: { ...keysOf(length, (seconds) => at(seconds, ENTRANCE), near), loop: true },
  };
}

/**
 * How high a thing hangs above its place while it falls there and bounces. `turn` is its number among things that fall
 * one after the other.
 */
export function drop(since: number, turn: number, height: number): number {
  const falling = since - turn * 0.09;
  if (falling < 0) return height;
  if (falling < FALL) return height * (1 - (falling / FALL) ** 2);
  const after = falling - FALL;
  return height * 0.5 * Math.exp(-after * 7) * Math.abs(Math.sin(after * 13));
}
