import { encodeMp3 } from "../../tools/assets/encodeMp3.ts";
import { loudness } from "../loudness.ts";
import { filter } from "../synth.ts";
import { file } from "../workshop.ts";
import { perform } from "./perform.ts";
import type { Tune } from "./Tune.ts";

/** Loudness of all music, in decibels below the loudest possible. Effects have to be heard above it. */
const LOUDNESS = -21;
const HIGHEST_PEAK = 0.5;
const QUALITY = 6;

/** A piece of music that repeats forever. */
export const music = <Name extends string>(path: string, tune: Tune<Name>) =>
  file(path, async () => {
    const played = await perform(tune, true);
    const clean = played.map((channel) => filter(channel, "above", 32, { loops: true }));
    const gain = 10 ** ((LOUDNESS - loudness(clean)) / 20);
    // Only the hardest beats of the drums come near the highest peak.
    const press = (sample: number) => HIGHEST_PEAK * Math.tanh((sample * gain) / HIGHEST_PEAK);
    return encodeMp3(
      clean.map((channel) => channel.map(press)),
      { loops: true, quality: QUALITY },
    );
  });
