import { glide, mix, ring, strike, tone } from "../synth.ts";
import { effect } from "./effect.ts";

/** A lamp of the starting lights goes on: a struck bar with a thump below it. */
export const count = effect("audio/sounds/count.mp3", { loudness: -20 }, () =>
  mix([
    [
      0,
      1,
      ring(0.5, [
        [523.25, 1, 0.48],
        [2056, 0.3, 0.12],
      ]),
    ],
    [0, 0.7, tone(0.3, glide(180, 70, 0.08), strike(0.28))],
  ]),
);
