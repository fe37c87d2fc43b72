import { random } from "../../paint/maths.ts";
import { effect } from "../../sounds/effect.ts";
import { breath, filter, glide, mix, noise, SAMPLE_RATE, shape } from "../../sounds/synth.ts";

const LOOPS = { loops: true } as const;

/** Drops on leaves and tin, near and far. A hiss would tire the ear, so what is highest is taken away. */
export const rain = effect("audio/flight/weather/rain.mp3", { loudness: -32, loops: true }, () => {
  const seconds = 4;
  const drops = (seed: number, count: number, pitch: number) => {
    const next = random(seed);
    const taps = new Float32Array(seconds * SAMPLE_RATE);
    for (let tap = 0; tap < count; tap++) taps[Math.floor(next() * taps.length)] = next() * 2 - 1;
    return filter(taps, "around", pitch, { sharpness: 4, ...LOOPS });
  };
  const all = mix([
    [0, 0.5, filter(noise(seconds, 41), "around", 1500, LOOPS)],
    [0, 0.35, filter(noise(seconds, 42), "around", 600, LOOPS)],
    [0, 5, drops(17, 500, 2300)],
    [0, 6, drops(18, 300, 1500)],
    [0, 7, drops(19, 120, 950)],
  ]);
  return filter(all, "below", 3600, LOOPS);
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

/** Far away. A phone plays nothing of the rumble, so a rattle above it must carry it there. */
export const thunder = effect("audio/flight/weather/thunder.mp3", { loudness: -25 }, () => {
  const length = 3.4;
  const roll = (time: number) =>
    breath(length, 0.06, 2.9)(time) * (0.65 + 0.35 * Math.sin(9 * time + 2 * Math.sin(5 * time)));
  const rumble = filter(noise(length, 44, roll), "below", glide(620, 130, 1.6));
  const rattle = filter(noise(length, 46, roll), "around", glide(800, 380, 2), { sharpness: 1.2 });
  return mix([
    [0, 1, filter(rumble, "below", 420)],
    [0, 0.3, rattle],
    [0, 0.2, shape(filter(noise(length, 45), "around", 1300), (time) => Math.exp(-7 * time))],
  ]);
});
