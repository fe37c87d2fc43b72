import { encodeMp3 } from "../../tools/assets/encodeMp3.ts";
import { mistake } from "../../tools/assets/mistake.ts";
import { loudestMoment } from "../loudness.ts";
import { clamp } from "../paint/maths.ts";
import { filter, SAMPLE_RATE } from "../synth.ts";
import { file } from "../workshop.ts";

/** Music and several effects sound at once, and must fit under the ceiling together. */
const HIGHEST_PEAK = 0.6;
/** Pressed further than this, a sound loses its punch. */
const MOST_PRESSED = 0.6;
/** An echo that has sunk this low is lost under the music, and only makes the file longer. */
const INAUDIBLE = 0.0015;

interface EffectOptions {
  /**
   * In decibels below the loudest possible, at its loudest moment: about -17 for what comes once in a race, -20 for
   * what happens now and then, -25 for what is heard every few seconds. Race music has -21.
   */
  readonly loudness: number;
  readonly loops?: boolean;
}

/** A sound of the game: brought to its level, with silence at both ends or, in a loop, none. */
export const effect = (
  path: string,
  { loudness, loops = false }: EffectOptions,
  make: () => Float32Array | Promise<Float32Array>,
) =>
  file(path, async () => {
    const raw = filter(await make(), "above", 35, { loops });
    const gain = 10 ** ((loudness - loudestMoment([raw])) / 20);
    const loud = raw.map((sample) => sample * gain);
    if (loops && !closes(loud)) mistake("Its end doesn't lead back to its start: the loop would click.");
    const clean = loops ? loud : softenEnds(withoutSilence(loud));
    const pressed = HIGHEST_PEAK / clean.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0);
    if (pressed < MOST_PRESSED)
      mistake(
        `Its loudest peak stands ${(-20 * Math.log10(pressed)).toFixed(1)} dB too high: soften its start.`,
      );
    return encodeMp3([clean.map(press)], { loops });
  });

/** Whether the step from the last sample to the first is one that the sound also takes elsewhere. */
function closes(samples: Float32Array): boolean {
  const stepTo = (index: number) => Math.abs((samples[index] ?? 0) - (samples.at(index - 1) ?? 0));
  const seam = stepTo(0);
  return samples.some((_, index) => index > 0 && stepTo(index) >= seam);
}

const withoutSilence = (samples: Float32Array) =>
  samples.slice(0, samples.findLastIndex((sample) => Math.abs(sample) > INAUDIBLE) + 1);

function softenEnds(samples: Float32Array): Float32Array {
  const [start, end] = [0.0005 * SAMPLE_RATE, 0.02 * SAMPLE_RATE];
  return samples.map((sample, i) => sample * clamp(i / start) * clamp((samples.length - 1 - i) / end));
}

/** Leaves what is low as it is, and bends what is high under the ceiling. */
function press(sample: number): number {
  const knee = HIGHEST_PEAK / 2;
  const over = Math.abs(sample) - knee;
  return over <= 0 ? sample : Math.sign(sample) * (knee + knee * Math.tanh(over / knee));
}
