type Channels = Record<"red" | "green" | "blue" | "alpha", number>;

const bits = new Uint32Array(1);
const asFloat = new Float32Array(bits.buffer);

function channel(value: number): number {
  return value < 0 ? 0 : Math.min(value, 255);
}

/**
 * Turns a share from 0 to 1 into a whole channel. It is so short that browsers compile it into its callers, which saves
 * them from allocating the fraction.
 */
export const toByte = (share: number) => channel((share * 255) | 0);

/**
 * Packs four channels from 0 to 255 into the bits of one float, as vertices need it. Alpha loses its lowest bit,
 * because a float with all exponent bits set is "not a number", and some machines change the bits of that.
 */
export function packColor(red: number, green: number, blue: number, alpha: number): number {
  bits[0] = packBits(channel(red), channel(green), channel(blue), channel(alpha));
  return asFloat[0]!;
}

/**
 * Does the same for code that draws hundreds of images, without returning a fraction, which would allocate memory. The
 * channels must be whole numbers.
 */
export function packColorInto(
  target: { color: number },
  { red, green, blue, alpha }: Readonly<Channels>,
): void {
  bits[0] = packBits(red, green, blue, alpha);
  target.color = asFloat[0]!;
}

/**
 * Returns the bits of that float, for code that writes them into the vertices itself. The channels must be whole, from
 * 0 to 255.
 */
export function packBits(red: number, green: number, blue: number, alpha: number): number {
  return ((alpha << 24) | (blue << 16) | (green << 8) | red) & 0xfeffffff;
}

export const WHITE = packColor(255, 255, 255, 255);

/** A packed colour in an object. Passed as a plain number, it would allocate memory at every call. */
export type Ink = Readonly<{ color: number }>;

const whites = Array.from({ length: 256 }, (_, alpha): Ink => ({ color: packColor(255, 255, 255, alpha) }));

export const fadedWhite = (alpha: number): Ink => whites[channel(alpha) | 0]!;
