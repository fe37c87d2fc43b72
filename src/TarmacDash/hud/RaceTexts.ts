import type { race } from "../race.ts";

/**
 * Writes the lap. After the finish the lap counter is 0, which would be visible for a frame before the result appears.
 */
export function lapText({ currentLap, laps }: Pick<typeof race, "currentLap" | "laps">): string {
  return `${currentLap || laps}/${laps}`;
}

const MILLION = 1e6;

/**
 * Returns the speed in whole millionths. That removes rounding errors, and whole numbers can be passed on without
 * allocating memory.
 */
export function speedInMillionths(kart: { readonly speed: number } | null): number {
  return kart ? Math.round(kart.speed * MILLION) : 0;
}

/** Writes a speed with all its decimals, such as 72.32 instead of 72.32000000000001. */
export function speedText(millionths: number): string {
  return String(millionths / MILLION);
}

/** Writes a number as sixties and the rest, each with at least two digits. */
export function formatTime(value: number): string {
  const twoDigits = (part: number) => String(Math.trunc(part)).padStart(2, "0");
  return `${twoDigits(value / 60)}:${twoDigits(value % 60)}`;
}
