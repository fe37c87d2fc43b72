import { encodeMp3 } from "../../tools/assets/encodeMp3.ts";
import { mistake } from "../../tools/assets/mistake.ts";
import { loudestMoment } from "../loudness.ts";
import { clamp } from "../paint/maths.ts";
import { filter, SAMPLE_RATE } from "../synth.ts";
import { file } from "../workshop.ts";

/** The highest peak of an effect. Music and several effects sound at once, and together must not distort. */
const HIGHEST_PEAK = 0.6;
/** A sound that needs more compression than this would lose its punch, so the build stops. */
const MOST_PRESSED = 0.6;
/** An echo below this level can't be heard under the music, and only makes the file longer. */
const INAUDIBLE = 0.0015;

interface EffectOptions {
  /**
   * The loudness of its loudest moment, in decibels below the loudest possible. Give about -17 to a sound that comes
   * once in a race, -20 to one that comes now and then, and -25 to one that players hear every few seconds. Race music
   * has -21.
   */
  readonly loudness: number;
  readonly loops?: boolean;
}

/** A sound of the game, brought to its loudness. It begins and ends softly, unless it is a loop. */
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

/** True if the step from the last sample to the first is no larger than the steps elsewhere in the sound. */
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

/** Leaves quiet samples as they are, and bends loud ones to stay below the highest peak. */
function press(sample: number): number {
  const knee = HIGHEST_PEAK / 2;
  const over = Math.abs(sample) - knee;
  return over <= 0 ? sample : Math.sign(sample) * (knee + knee * Math.tanh(over / knee));
}
