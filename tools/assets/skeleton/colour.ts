/*
 * Converts colours between hex text, four channels and one packed number.
 */
import type { Colour } from "../../../art/workshop.ts";
import { mistake } from "../mistake.ts";

/** Red, green, blue and alpha from 0 to 255. */
type Channels = readonly [number, number, number, number];

export function parseColour(colour: Colour): Channels {
  const short = /^#([\da-f])([\da-f])([\da-f])$/i.exec(colour);
  const digits = short
    ? short
        .slice(1)
        .map((digit) => digit + digit)
        .join("")
    : colour.slice(1);
  if (!/^([\da-f]{6}|[\da-f]{8})$/i.test(digits))
    mistake(`"${colour}" is no colour: write "#rrggbb" or "#rrggbbaa".`);
  // A missing alpha is filled up with "ff", so "#f00" becomes ff0000ff, which is opaque.
  const number = Number.parseInt(digits.padEnd(8, "f"), 16);
  return [number >>> 24, (number >>> 16) & 255, (number >>> 8) & 255, number & 255];
}

/** 0xrrggbbaa */
export function packColour(channels: readonly number[]): number {
  // Multiplying keeps the result positive, where a 32-bit shift would turn a red above 127
  // negative.
  return channels.reduce(
    (packed, channel) => packed * 256 + Math.round(Math.min(255, Math.max(0, channel))),
    0,
  );
}
