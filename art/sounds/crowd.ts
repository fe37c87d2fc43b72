import { clamp, random, smooth } from "../paint/maths.ts";
import { filter, mix, noise, SAMPLE_RATE, shape, sound } from "../synth.ts";

/**
 * The shape of a mouth: the three pitches at which it rings, the loudness of the voice, and that of the hissing air.
 */
export type Mouth = readonly [first: number, second: number, third: number, voice: number, air?: number];

export const SHUT: Mouth = [300, 1200, 2400, 0];

/** The shapes of the mouth during a word, each with the second at which it begins. */
export type Word = readonly (readonly [second: number, mouth: Mouth])[];

/** Returns the mouth at a moment of a word. It needs a little time to move from one shape to the next. */
function mouthAt(word: Word, seconds: number): Mouth {
  const next = word.findIndex(([second]) => second > seconds);
  const [from, before] = word.at(next === -1 ? -1 : Math.max(0, next - 1)) ?? [0, SHUT];
  const [to, after] = word.at(next) ?? [from, before];
  const way = to > from ? smooth(clamp((seconds - from) / (to - from))) : 0;
  const between = (part: 0 | 1 | 2 | 3 | 4) => (before[part] ?? 0) * (1 - way) + (after[part] ?? 0) * way;
  return [between(0), between(1), between(2), between(3), between(4)];
}

function voice(word: Word, length: number, pitch: (seconds: number) => number, size: number, seed: number) {
  const mouths = Array.from({ length: Math.ceil(length * 200) + 1 }, (_, step) => mouthAt(word, step / 200));
  const mouth = (part: 0 | 1 | 2 | 3 | 4) => (seconds: number) =>
    mouths[Math.min(mouths.length - 1, Math.round(seconds * 200))]?.[part] ?? 0;
  let turn = 0;
  // The vocal cords open slowly and clap shut.
  const cords = sound(length, (seconds) => {
    turn = (turn + pitch(seconds) / SAMPLE_RATE) % 1;
    return turn < 0.6 ? Math.sin((turn / 0.6) * Math.PI) ** 2 * (turn / 0.6) : 0;
  });
  const breath = noise(length, seed, 0.06);
  const source = shape(
    mix([
      [0, 1, filter(cords, "above", 200)],
      [0, 1, breath],
    ]),
    mouth(3),
  );
  const ringing = (
    [
      [0, 7, 1],
      [1, 11, 0.8],
      [2, 13, 0.5],
    ] as const
  ).map(([part, sharpness, level]) => {
    const at = (seconds: number) => mouth(part)(seconds) * size;
    return [0, level, filter(source, "around", at, { sharpness })] as const;
  });
  const hiss = filter(shape(noise(length, seed + 1), mouth(4)), "above", 4800);
  return mix([...ringing, [0, 0.1, hiss]]);
}

/** A handful of people shout the same word, each at a slightly different time and pitch. */
export function crowd(word: Word, length: number, pitch: (seconds: number) => number): Float32Array {
  const next = random(7);
  const people = Array.from({ length: 9 }, (_, person) => {
    const [height, size, late] = [0.8 + 0.5 * next(), 1.06 + 0.22 * next(), 0.035 * next()];
    const wobble = 4 + 2 * next();
    const own = (seconds: number) =>
      pitch(seconds) * height * (1 + 0.012 * Math.sin(seconds * wobble * 6.28));
    return [late, 1 / 5, voice(word, length, own, size, 100 + 2 * person)] as const;
  });
  return mix(people);
}
