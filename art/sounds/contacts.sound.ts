import { effect } from "./effect.ts";
import { drive, filter, glide, mix, noise, ring, strike, tone } from "./synth.ts";

/** Karts touch: a rubber bumper, the panel behind it, and a scrape. */
const contact = (seed: number, size: number) => () =>
  mix([
    [0, 1, drive(tone(0.22, glide(230 * size, 84 * size, 0.07), strike(0.2)), 2)],
    [
      0,
      0.5,
      ring(0.16, [
        [318 * size, 1, 0.15],
        [547 * size, 0.7, 0.11],
        [901 * size, 0.5, 0.08],
        [1530 * size, 0.35, 0.05],
      ]),
    ],
    [0, 0.6, filter(noise(0.12, seed, strike(0.1, 0.002)), "around", glide(2400, 900, 0.08))],
  ]);

export const contacts = [
  effect("audio/sounds/collision1.mp3", { loudness: -20 }, contact(3, 1)),
  effect("audio/sounds/collision2.mp3", { loudness: -20 }, contact(8, 0.82)),
];
