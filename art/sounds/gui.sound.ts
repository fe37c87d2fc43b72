import { effect } from "./effect.ts";
import { filter, glide, mix, noise, ring, strike, tone } from "./synth.ts";

/** The click of a button, turned round: the tone first falls, then the wood. */
export const buttonBackward = effect("audio/gui/buttonBackward.mp3", { loudness: -25 }, () =>
  mix([
    [0, 0.4, tone(0.1, 990, strike(0.09))],
    [0.035, 1, tone(0.12, glide(620, 330, 0.04), strike(0.1))],
  ]),
);

/** Two coins on the counter, and it is yours. */
export const itemBought = effect("audio/gui/itemBought.mp3", { loudness: -20 }, () => {
  const coin = (pitch: number) =>
    ring(0.3, [
      [pitch, 1, 0.22],
      [pitch * 1.51, 0.6, 0.15],
      [pitch * 2.34, 0.3, 0.1],
    ]);
  const bell = ring(0.7, [
    [1046.5, 0.8, 0.6],
    [1318.5, 0.8, 0.6],
    [1568, 1, 0.65],
    [3136, 0.25, 0.3],
  ]);
  return mix([
    [0, 0.4, filter(noise(0.05, 2, strike(0.04)), "above", 2500)],
    [0, 0.4, coin(2350)],
    [0.08, 0.4, coin(2790)],
    [0.17, 0.8, bell],
  ]);
});
