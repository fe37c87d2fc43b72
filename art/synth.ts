import { clamp, random } from "./paint/maths.ts";

/** Samples a second, as many as the game plays. */
export const SAMPLE_RATE = 44100;

/** A constant value, or one that changes with the seconds since the sound began. */
type Curve = number | ((seconds: number) => number);

type Wave = (turn: number) => number;

const at = (curve: Curve, seconds: number) => (typeof curve === "number" ? curve : curve(seconds));

const sine: Wave = (turn) => Math.sin(turn * 2 * Math.PI);
export const triangle: Wave = (turn) => 1 - 4 * Math.abs(turn - Math.floor(turn) - 0.5);

/** The level of something struck: loud at once, and silent after this many seconds. */
export const strike =
  (silentAfter: number, attack = 0.001) =>
  (seconds: number) =>
    Math.min(seconds / attack, 1) * Math.exp((-6.9 * seconds) / silentAfter);

/** The level of something blown: it swells, stays, and fades at the end. */
export const breath =
  (length: number, attack: number, release: number) =>
  (seconds: number): number =>
    Math.max(0, Math.min(seconds / attack, 1, (length - seconds) / release));

/** Goes from one value to the other, fast at first. */
export const glide =
  (from: number, to: number, arrivesAfter: number) =>
  (seconds: number): number =>
    to + (from - to) * Math.exp((-5 * seconds) / arrivesAfter);

export function sound(length: number, sample: (seconds: number) => number): Float32Array {
  return Float32Array.from({ length: Math.round(length * SAMPLE_RATE) }, (_, index) =>
    sample(index / SAMPLE_RATE),
  );
}

/** Seconds in which a tone fades out at its end, because it would click if it were cut off. */
const DAMPING_SECONDS = 0.012;

/** Makes a tone of this pitch (in Hz) and level. */
export function tone(length: number, pitch: Curve, level: Curve, wave: Wave = sine): Float32Array {
  let turn = 0;
  return sound(length, (seconds) => {
    const sample = wave(turn) * at(level, seconds) * clamp((length - seconds) / DAMPING_SECONDS);
    turn += at(pitch, seconds) / SAMPLE_RATE;
    return sample;
  });
}

/**
 * Mixes several tones with fixed distances, as in bells, bars and sheets of metal. Each has a pitch, a level and a
 * length.
 */
export function ring(
  length: number,
  partials: readonly (readonly [pitch: number, level: number, silentAfter: number])[],
): Float32Array {
  return mix(partials.map(([pitch, level, end]) => [0, level, tone(length, pitch, strike(end))]));
}

/** Makes noise, which holds all pitches at once. */
export function noise(length: number, seed: number, level: Curve = 1): Float32Array {
  const next = random(seed);
  return sound(length, (seconds) => (next() * 2 - 1) * at(level, seconds));
}

export function shape(samples: Float32Array, level: Curve): Float32Array {
  return samples.map((sample, index) => sample * at(level, index / SAMPLE_RATE));
}

type Layer = readonly [start: number, level: number, samples: Float32Array];

/** Mixes sounds. Each layer starts at its own second. */
export function mix(layers: readonly Layer[]): Float32Array {
  const places = layers.map(([start]) => Math.round(start * SAMPLE_RATE));
  const all = new Float32Array(Math.max(...layers.map(([, , { length }], i) => (places[i] ?? 0) + length)));
  layers.forEach(([, level, samples], i) => {
    const first = places[i] ?? 0;
    for (let index = 0; index < samples.length; index++)
      all[first + index] = (all[first + index] ?? 0) + level * (samples[index] ?? 0);
  });
  return all;
}

interface FilterOptions {
  /** How much the filter emphasises the pitch at its limit. 0.7 doesn't. */
  readonly sharpness?: number;
  /** True if the end leads back to the start. */
  readonly loops?: boolean;
}

/** Keeps only pitches below a limit, above it, or around it. */
export function filter(
  samples: Float32Array,
  keep: "below" | "above" | "around",
  pitch: Curve,
  { sharpness = 0.7, loops = false }: FilterOptions = {},
): Float32Array {
  const damping = 1 / sharpness;
  let [first, second] = [0, 0];
  const step = (input: number, index: number) => {
    const limit = Math.min(at(pitch, index / SAMPLE_RATE), SAMPLE_RATE * 0.45);
    const g = Math.tan((Math.PI * limit) / SAMPLE_RATE);
    const high = (input - first * (g + damping) - second) / (1 + g * (g + damping));
    const band = high * g + first;
    const low = band * g + second;
    first = high * g + band;
    second = band * g + low;
    if (keep === "below") return low;
    return keep === "above" ? high : band * damping;
  };
  // When a loop starts again, its end has gone through the filter before. So filter it twice.
  if (loops) samples.forEach(step);
  return samples.map(step);
}

/** Overdrives a sound, which makes it fuller and rougher. */
export const drive = (samples: Float32Array, amount: number): Float32Array =>
  samples.map((sample) => Math.tanh(sample * amount) / Math.tanh(amount));

/** Adds the echoes of a small room. */
export function room(samples: Float32Array, seconds: number, level: number): Float32Array {
  const length = samples.length + Math.round(seconds * SAMPLE_RATE);
  const echoes = new Float32Array(length);
  for (const delay of [1117, 1361, 1559, 1789, 1997]) {
    const fade = 10 ** ((-3 * delay) / (seconds * SAMPLE_RATE));
    const line = new Float32Array(length);
    let dull = 0;
    for (let index = delay; index < length; index++) {
      dull += 0.55 * ((line[index - delay] ?? 0) - dull);
      line[index] = (samples[index - delay] ?? 0) + dull * fade;
      echoes[index] = (echoes[index] ?? 0) + (line[index] ?? 0) / 5;
    }
  }
  return mix([
    [0, 1, samples],
    [0, level, echoes],
  ]);
}
