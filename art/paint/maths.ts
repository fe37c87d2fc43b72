/** A point of a picture. If the third member is truthy, `curve` makes a corner there. */
export type Point = readonly [x: number, y: number, corner?: number];
/** A point in space, in kart units: x to the right, y up, z away from the viewer. */
export type Spot = readonly [x: number, y: number, z: number];

export const TURN = Math.PI * 2;

/** Left and right, for things that come in pairs. */
export const SIDES = [-1, 1] as const;

export const rad = (degrees: number) => (degrees * Math.PI) / 180;
export const degrees = (radians: number) => (radians * 180) / Math.PI;
export const lerp = (a: number, b: number, t: number) => a + (b - a) * t;
export const clamp = (x: number, low = 0, high = 1) => Math.min(high, Math.max(low, x));
export const smooth = (t: number) => t * t * (3 - 2 * t);

/**
 * Returns a source of numbers from 0 to 1. The same seed gives the same numbers, so a picture is the same in every
 * build.
 */
export function random(seed: number): () => number {
  let state = seed >>> 0 || 1;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

/** Returns the list's item at this place. Places wrap round, so -1 is the last item. */
export function item<T>(list: readonly T[], place: number): T {
  const found = list[((place % list.length) + list.length) % list.length];
  if (found === undefined) throw new Error("An item was asked of an empty list.");
  return found;
}

/**
 * Calls f `count` times with t from 0 to 1, and returns the results. If `closed` is true, t stops short of 1, because 1
 * is the same place as 0.
 */
export function along<T>(count: number, f: (t: number, index: number) => T, closed = false): T[] {
  const last = closed ? count : Math.max(1, count - 1);
  return Array.from({ length: count }, (_, index) => f(index / last, index));
}
