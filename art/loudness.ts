/** The second-order filter y = b0 x + b1 x' + b2 x'' - a1 y' - a2 y''. */
type Coefficients = readonly [b0: number, b1: number, b2: number, a1: number, a2: number];

// How loud ears hear each pitch, for 44100 samples a second. Low pitches count little, high ones a bit more.
const HEAD: Coefficients = [
  1.5308412300503478, -2.6509799951547297, 1.169079079921587, -1.6636551132560204, 0.7125954280732254,
];
const LOW_CUT: Coefficients = [1, -2, 1, -1.9891696736297957, 0.9891990357870394];

const SAMPLES_PER_BLOCK = 4410;

function weigh(samples: Float32Array, [b0, b1, b2, a1, a2]: Coefficients): Float32Array {
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  return samples.map((x) => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    return y;
  });
}

/** Returns the power that ears notice in each tenth of a second. */
function powers(channels: readonly Float32Array[]): number[] {
  const weighed = channels.map((channel) => weigh(weigh(channel, HEAD), LOW_CUT));
  const count = Math.ceil((channels[0]?.length ?? 0) / SAMPLES_PER_BLOCK);
  return Array.from({ length: count }, (_, block) => {
    let sum = 0;
    for (const channel of weighed) {
      const end = Math.min((block + 1) * SAMPLES_PER_BLOCK, channel.length);
      for (let index = block * SAMPLES_PER_BLOCK; index < end; index++) sum += (channel[index] ?? 0) ** 2;
    }
    // Two loudspeakers play a single channel.
    return (sum * (2 / channels.length)) / SAMPLES_PER_BLOCK;
  });
}

const decibels = (power: number) => 10 * Math.log10(power + 1e-12) - 0.691;

/**
 * Returns the loudness of a sound's loudest moment, in decibels below the loudest possible. A moment is two tenths of a
 * second, because ears take that long to notice.
 */
export function loudestMoment(channels: readonly Float32Array[]): number {
  const [blocks, moment] = [powers(channels), 2];
  const sums = blocks.map((power, i) => power + (blocks[i + 1] ?? 0));
  return decibels(Math.max(...sums) / moment);
}

/** Returns the loudness of a whole piece of music. Its silent parts don't count. */
export function loudness(channels: readonly Float32Array[]): number {
  const blocks = powers(channels);
  const mean = (list: readonly number[]) =>
    list.reduce((sum, power) => sum + power, 0) / Math.max(1, list.length);
  const loud = mean(blocks.filter((power) => decibels(power) > -70));
  return decibels(mean(blocks.filter((power) => power > loud / 10)));
}

/** Brings a sound to a fixed loudness, so that it can be mixed with any other. */
export function evened(samples: Float32Array): Float32Array {
  const gain = 10 ** ((-20 - loudestMoment([samples])) / 20);
  return samples.map((sample) => sample * gain);
}
