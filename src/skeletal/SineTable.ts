/** Sines come from a table, because bones turn often and need no more than its precision. */
const SIZE = 16384;
const MASK = SIZE - 1;
const PER_DEGREE = SIZE / 360;

const sines = new Float32Array(SIZE);
for (let i = 0; i < SIZE; i++) sines[i] = Math.sin(((i + 0.5) * 2 * Math.PI) / SIZE);
// Each sample is taken in the middle of its step, so set the four right angles exactly: upright bones must be upright.
sines.set([0], 0);
sines.set([1], SIZE / 4);
sines.set([0], SIZE / 2);
sines.set([-1], (SIZE / 4) * 3);

export function sinDeg(degrees: number): number {
  return sines[(degrees * PER_DEGREE) & MASK]!;
}

export function cosDeg(degrees: number): number {
  return sines[((degrees + 90) * PER_DEGREE) & MASK]!;
}

export const RADIANS_TO_DEGREES = 180 / Math.PI;
export const DEGREES_TO_RADIANS = Math.PI / 180;

/** Returns the same angle between -180 and 180 degrees. */
export function wrapDegrees(degrees: number): number {
  return degrees - (16384 - Math.trunc(16384.499999999996 - degrees / 360)) * 360;
}

/** Returns the same angle between -π and π, if it is at most one turn away. */
export function wrapRadians(radians: number): number {
  if (radians > Math.PI) return radians - Math.PI * 2;
  return radians < -Math.PI ? radians + Math.PI * 2 : radians;
}
