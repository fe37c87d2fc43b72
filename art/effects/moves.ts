import { clamp, smooth, TURN } from "../paint/maths.ts";

// Curves for the movements of effects. Most turn a share of the time into a share of the way, from 0 to 1.

/** Returns the share of the time between `from` and `to` that has passed. */
export const during = (seconds: number, from: number, to: number) => clamp((seconds - from) / (to - from));

/** Starts fast and ends slowly. */
export const out = (t: number) => 1 - (1 - clamp(t)) ** 3;

/** Grows from nothing to more than its full size, then shrinks back to it. */
export const pop = (t: number) =>
  t < 0.6 ? out(t / 0.6) * 1.18 : 1.18 - 0.18 * smooth(clamp((t - 0.6) / 0.4));

/** Rises from 0 to 1 and falls back to 0. */
export const hump = (t: number) => Math.sin(clamp(t) * Math.PI);

/** Swings from -1 to 1, `perSecond` times a second. */
export const wave = (seconds: number, perSecond: number, shift = 0) =>
  Math.sin((seconds * perSecond + shift) * TURN);
