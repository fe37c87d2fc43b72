import { clamp, smooth } from "../paint/maths.ts";

/** Seconds after which things are pulled up and let go again. */
export const DROP_ROUND = 12;
const FALL = 0.15;
const PULLED = 0.25;

/**
 * How high a thing hangs above its place: it falls when the view opens, with weight, and once in every round. `turn`
 * counts those that fall one after the other.
 */
export function drop(seconds: number, turn: number, height: number): number {
  const since = seconds - turn * 0.09;
  const toNext = DROP_ROUND - since;
  if (toNext < 0.8) return height * smooth(clamp((0.8 - toNext) / PULLED));
  if (since < 0) return height;
  if (since < FALL) return height * (1 - (since / FALL) ** 2);
  const after = since - FALL;
  return height * 0.5 * Math.exp(-after * 7) * Math.abs(Math.sin(after * 13));
}
