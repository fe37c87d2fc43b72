import type { race } from "../race.ts";

/** The lap counter is 0 after the finish, which is seen for a frame before the result comes. */
export function lapText({ currentLap, laps }: Pick<typeof race, "currentLap" | "laps">): string {
  return `${currentLap || laps}/${laps}`;
}

const MILLION = 1e6;

/** Without the noise of binary fractions, and whole: handing it on in every frame makes no garbage. */
export function speedInMillionths(kart: { readonly speed: number } | null): number {
  return kart ? Math.round(kart.speed * MILLION) : 0;
}

/** With all its decimals: 72.32, not 72.32000000000001. */
export function speedText(millionths: number): string {
  return String(millionths / MILLION);
}

/** Two numbers of at least two digits: sixties and what is left of them. */
export function formatTime(value: number): string {
  const twoDigits = (part: number) => String(Math.trunc(part)).padStart(2, "0");
  return `${twoDigits(value / 60)}:${twoDigits(value % 60)}`;
}
