import { clamp, random } from "./paint/maths.ts";

/** Samples a second: what the game plays at. */
export const SAMPLE_RATE = 44100;

/** A value that stands still, or one that changes with the seconds since the sound began. */
type Curve = number | ((seconds: number) => number);

type Wave = (turn: number) => number;

const at = (curve: Curve, seconds: number) => (typeof curve === "number" ? curve : curve(seconds));

const sine: Wave = (turn) => Math.sin(turn * 2 * Math.PI);
export const triangle: Wave = (turn) => 1 - 4 * Math.abs(turn - Math.floor(turn) - 0.5);

/** Something struck: loud at once, and silent after so many seconds. */
export const strike =
  (silentAfter: number, attack = 0.001) =>
  (seconds: number) =>
    Math.min(seconds / attack, 1) * Math.exp((-6.9 * seconds) / silentAfter);

/** Something blown: it swells, stays, and dies away at the end. */
export const breath =
  (length: number, attack: number, release: number) =>
  (seconds: number): number =>
    Math.max(0, Math.min(seconds / attack, 1, (length - seconds) / release));

/** From one value to the other, fast at first. */
export const glide =
  (from: number, to: number, arrivesAfter: number) =>
  (seconds: number): number =>
    to + (from - to) * Math.exp((-5 * seconds) / arrivesAfter);

export function sound(length: number, sample: (seconds: number) => number): Float32Array {
  return Float32Array.from({ length: Math.round(length * SAMPLE_RATE) }, (_, index) =>
    sample(index / SAMPLE_RATE),
  );
}

/** A tone that is cut off while it still sounds would click. */
const DAMPING_SECONDS = 0.012;

/** A tone of this pitch (in Hz) and level. */
export function tone(length: number, pitch: Curve, level: Curve, wave: Wave = sine): Float32Array {
  let turn = 0;
  return sound(length, (seconds) => {
    const sample = wave(turn) * at(level, seconds) * clamp((length - seconds) / DAMPING_SECONDS);
    turn += at(pitch, seconds) / SAMPLE_RATE;
    return sample;
  });
}

/** Several tones at fixed distances, as in bells, bars and sheets of metal: pitch, level and length of each. */
export function ring(
  length: number,
  partials: readonly (readonly [pitch: number, level: number, silentAfter: number])[],
): Float32Array {
  return mix(partials.map(([pitch, level, end]) => [0, level, tone(length, pitch, strike(end))]));
}

/** All pitches at once. */
export function noise(length: number, seed: number, level: Curve = 1): Float32Array {
  const next = random(seed);
  return sound(length, (seconds) => (next() * 2 - 1) * at(level, seconds));
}

export function shape(samples: Float32Array, level: Curve): Float32Array {
  return samples.map((sample, index) => sample * at(level, index / SAMPLE_RATE));
}

type Layer = readonly [start: number, level: number, samples: Float32Array];

/** Lays sounds over each other, each from its own second on. */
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
  /** 0.7 is plain; the higher, the more the limit itself rings. */
  readonly sharpness?: number;
  /** The end leads back to the start. */
  readonly loops?: boolean;
}

/** Keeps what lies below a pitch, above it, or round about it. */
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
  // A loop has sounded before, so the filter has to have heard it.
  if (loops) samples.forEach(step);
  return samples.map(step);
}

/** Presses a sound against a ceiling: it gets fuller and rougher. */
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
