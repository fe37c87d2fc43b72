/** A point on the picture; a third member that is truthy makes it a corner for `curve`. */
export type Point = readonly [x: number, y: number, corner?: number];
/** A point in space, in kart units: x to the right, y up, z away from the viewer. */
export type Spot = readonly [x: number, y: number, z: number];

export const TURN = Math.PI * 2;

/** Left and right, for what a thing has twice. */
export const SIDES = [-1, 1] as const;

export const rad = (degrees: number) => (degrees * Math.PI) / 180;
export const degrees = (radians: number) => (radians * 180) / Math.PI;
export const lerp = (a: number, b: number, t: number) => a + (b - a) * t;
export const clamp = (x: number, low = 0, high = 1) => Math.min(high, Math.max(low, x));
export const smooth = (t: number) => t * t * (3 - 2 * t);

/** Numbers from 0 to 1, the same ones for the same seed: a picture comes out the same every time. */
export function random(seed: number): () => number {
  let state = seed >>> 0 || 1;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

/** The list's item at this place; places run round, so -1 is the last one. */
export function item<T>(list: readonly T[], place: number): T {
  const found = list[((place % list.length) + list.length) % list.length];
  if (found === undefined) throw new Error("An item was asked of an empty list.");
  return found;
}

/** `count` values of f, called with 0 to 1 (the end included when `closed` is false). */
export function along<T>(count: number, f: (t: number, index: number) => T, closed = false): T[] {
  const last = closed ? count : Math.max(1, count - 1);
  return Array.from({ length: count }, (_, index) => f(index / last, index));
}
