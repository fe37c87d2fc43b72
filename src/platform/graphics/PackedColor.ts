type Channels = Record<"red" | "green" | "blue" | "alpha", number>;

const bits = new Uint32Array(1);
const asFloat = new Float32Array(bits.buffer);

function channel(value: number): number {
  return value < 0 ? 0 : Math.min(value, 255);
}

/** A share of 0 to 1 as a whole channel. So short that it is compiled into its callers, and the share isn't garbage. */
export const toByte = (share: number) => channel((share * 255) | 0);

/**
 * The colour of a vertex: four channels of 0 to 255 in the bits of one float. Alpha loses its lowest bit, because
 * with all exponent bits set the float would be "not a number", which doesn't keep its bits on every machine.
 */
export function packColor(red: number, green: number, blue: number, alpha: number): number {
  bits[0] = packBits(channel(red), channel(green), channel(blue), channel(alpha));
  return asFloat[0]!;
}

/** The same for whoever draws hundreds of images: a fraction that a function returns is garbage. Whole channels only. */
export function packColorInto(
  target: { color: number },
  { red, green, blue, alpha }: Readonly<Channels>,
): void {
  bits[0] = packBits(red, green, blue, alpha);
  target.color = asFloat[0]!;
}

/** The bits of that float, for whoever writes them into the vertices himself. Whole channels of 0 to 255 only. */
export function packBits(red: number, green: number, blue: number, alpha: number): number {
  return ((alpha << 24) | (blue << 16) | (green << 8) | red) & 0xfeffffff;
}

export const WHITE = packColor(255, 255, 255, 255);

/** A colour for those who hand one over in every picture: as a number it would be garbage each time. */
export type Ink = Readonly<{ color: number }>;

const whites = Array.from({ length: 256 }, (_, alpha): Ink => ({ color: packColor(255, 255, 255, alpha) }));

export const fadedWhite = (alpha: number): Ink => whites[channel(alpha) | 0]!;
