import { drive, filter, glide, mix, noise, ring, strike, tone } from "../synth.ts";
import { effect } from "./effect.ts";

/** Two karts touch: a rubber bumper, the panel behind it, and a scrape. A phone's speaker plays only the last two. */
const contact = (seed: number, size: number) => () =>
  mix([
    [0, 0.6, drive(tone(0.22, glide(230 * size, 84 * size, 0.07), strike(0.2)), 2)],
    [
      0,
      0.5,
      ring(0.3, [
        [318 * size, 0.6, 0.15],
        [647 * size, 1, 0.28],
        [1001 * size, 0.8, 0.2],
        [1630 * size, 0.5, 0.12],
      ]),
    ],
    [0, 0.7, filter(noise(0.22, seed, strike(0.22, 0.004)), "around", glide(2400, 900, 0.08))],
  ]);

export const contacts = [
  effect("audio/sounds/collision1.mp3", { loudness: -20 }, contact(3, 1)),
  effect("audio/sounds/collision2.mp3", { loudness: -20 }, contact(8, 0.82)),
];
