import { effect } from "./effect.ts";
import { filter, mix, noise, ring, strike } from "./synth.ts";

/** Two little bells, the second a fifth above the first. Coins lie in rows: it must bear being heard often. */
export const coinCollected = effect("audio/sounds/coinCollected.mp3", { loudness: -25 }, () =>
  mix([
    [0, 0.1, filter(noise(0.02, 1, strike(0.015)), "above", 5000)],
    [
      0,
      0.5,
      ring(0.14, [
        [1046.5, 1, 0.13],
        [2099, 0.3, 0.07],
      ]),
    ],
    [
      0.05,
      1,
      ring(0.34, [
        [1568, 1, 0.33],
        [3142, 0.2, 0.14],
        [6130, 0.06, 0.06],
      ]),
    ],
  ]),
);
