import { effect } from "./effect.ts";
import { glide, mix, strike, tone } from "./synth.ts";

/** A wooden tick with a bright little tone above it: heard at every click, so it is short and soft. */
export const buttonForward = effect("audio/gui/buttonForward.mp3", { loudness: -25 }, () =>
  mix([
    [0, 1, tone(0.12, glide(920, 420, 0.03), strike(0.1))],
    [0, 0.35, tone(0.12, 1320, strike(0.12))],
  ]),
);
