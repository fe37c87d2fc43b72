import { filter, mix, noise, ring, strike } from "../synth.ts";
import { effect } from "./effect.ts";

/**
 * Two little bells, the second a fifth above the first. Coins lie in rows, so the sound must be pleasant even when it
 * is repeated often.
 */
const coin = (pitch: number) => () => {
  const first = ring(0.14, [
    [pitch, 1, 0.13],
    [pitch * 2.006, 0.3, 0.07],
  ]);
  const second = ring(0.34, [
    [pitch * 1.498, 1, 0.33],
    [pitch * 3.002, 0.2, 0.14],
    [pitch * 5.858, 0.06, 0.06],
  ]);
  return mix([
    [0, 0.1, filter(noise(0.02, 1, strike(0.015)), "above", 5000)],
    [0, 0.5, first],
    [0.05, 1, second],
  ]);
};

export const coins = [
  effect("audio/sounds/coinCollected.mp3", { loudness: -25 }, coin(1046.5)),
  effect("audio/player/coinCollected.mp3", { loudness: -25 }, coin(1174.7)),
];
