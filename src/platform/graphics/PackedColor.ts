const bits = new Uint32Array(1);
const asFloat = new Float32Array(bits.buffer);

function channel(value: number): number {
  return value < 0 ? 0 : Math.min(value, 255);
}

/**
 * The colour of a vertex: four channels of 0 to 255 in the bits of one float. Alpha loses its lowest bit, because
 * with all exponent bits set the float would be "not a number", which doesn't keep its bits on every machine.
 */
export function packColor(red: number, green: number, blue: number, alpha: number): number {
  bits[0] =
    ((channel(alpha) << 24) | (channel(blue) << 16) | (channel(green) << 8) | channel(red)) & 0xfeffffff;
  return asFloat[0] as number;
}

export const WHITE = packColor(255, 255, 255, 255);
