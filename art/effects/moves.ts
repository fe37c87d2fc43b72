import { clamp, smooth, TURN } from "../paint/maths.ts";

// How things move in effects: shares of the way, mostly from 0 to 1.

/** The share of the time from `from` to `to` that has passed. */
export const during = (seconds: number, from: number, to: number) => clamp((seconds - from) / (to - from));

/** Shoots off and arrives slowly. */
export const out = (t: number) => 1 - (1 - clamp(t)) ** 3;

/** Grows from nothing, springs past its size and back. */
export const pop = (t: number) =>
  t < 0.6 ? out(t / 0.6) * 1.18 : 1.18 - 0.18 * smooth(clamp((t - 0.6) / 0.4));

/** Up and down again, once. */
export const hump = (t: number) => Math.sin(clamp(t) * Math.PI);

/** Swings from -1 to 1, `perSecond` times a second. */
export const wave = (seconds: number, perSecond: number, shift = 0) =>
  Math.sin((seconds * perSecond + shift) * TURN);
