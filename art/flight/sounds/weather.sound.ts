import { random } from "../../paint/maths.ts";
import { effect } from "../../sounds/effect.ts";
import { breath, filter, glide, mix, noise, SAMPLE_RATE, shape } from "../../sounds/synth.ts";

const LOOPS = { loops: true } as const;

/** Drops on leaves, near and far. */
export const rain = effect("audio/flight/weather/rain.mp3", { loudness: -32, loops: true }, () => {
  const seconds = 4;
  const next = random(17);
  const taps = new Float32Array(seconds * SAMPLE_RATE);
  for (let tap = 0; tap < 900; tap++) taps[Math.floor(next() * taps.length)] = next() * 2 - 1;
  return mix([
    [0, 0.5, filter(noise(seconds, 41), "around", 3600, LOOPS)],
    [0, 0.35, filter(noise(seconds, 42), "around", 900, LOOPS)],
    [0, 4, filter(taps, "around", 2100, { sharpness: 3, ...LOOPS })],
  ]);
});

/** It comes over the wings and is gone. */
export const gust = effect("audio/flight/weather/gust.mp3", { loudness: -29 }, () => {
  const length = 2.6;
  const rise = (time: number) => 420 + 620 * Math.sin((Math.PI * time) / length) ** 2;
  const air = noise(length, 43, breath(length, 1, 1.4));
  return mix([
    [0, 1, filter(air, "around", rise, { sharpness: 2.2 })],
    [0, 0.4, filter(air, "below", 300)],
  ]);
});

/** Far away. */
export const thunder = effect("audio/flight/weather/thunder.mp3", { loudness: -25 }, () => {
  const length = 3.4;
  const roll = (time: number) =>
    breath(length, 0.06, 2.9)(time) * (0.55 + 0.45 * Math.sin(9 * time + 2 * Math.sin(5 * time)));
  const rumble = filter(noise(length, 44, roll), "below", glide(620, 110, 1.6));
  return mix([
    [0, 1, filter(rumble, "below", 420)],
    [0, 0.16, shape(filter(noise(length, 45), "around", 1300), (time) => Math.exp(-7 * time))],
  ]);
});
