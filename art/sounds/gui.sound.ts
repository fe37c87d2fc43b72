import { filter, glide, mix, noise, ring, room, strike, tone, triangle } from "../synth.ts";
import { effect } from "./effect.ts";

/** A finger taps on wood. */
const tap = (seed: number) => filter(noise(0.02, seed, strike(0.016)), "around", 2600);

/** A wooden tick with a bright little tone above it. Players hear it at every click, so it is short and soft. */
export const buttonForward = effect("audio/gui/buttonForward.mp3", { loudness: -25 }, () =>
  mix([
    [0, 0.7, tap(4)],
    [0, 1, tone(0.12, glide(920, 420, 0.03), strike(0.1))],
    [0, 0.35, tone(0.12, 1320, strike(0.12))],
  ]),
);

/** The click of a button in reverse: first the tone falls, then comes the wood. */
export const buttonBackward = effect("audio/gui/buttonBackward.mp3", { loudness: -25 }, () =>
  mix([
    [0, 0.4, tone(0.1, 990, strike(0.09))],
    [0.035, 0.6, tap(5)],
    [0.035, 1, tone(0.12, glide(620, 330, 0.04), strike(0.1))],
  ]),
);

/** The player has bought something: two coins fall on the counter, and a bell rings. */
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

/** The player has too little money: two falling notes, like a shake of the head, sorry and not cross. */
export const insufficient = effect("audio/gui/insufficient.mp3", { loudness: -22 }, () => {
  const no = (pitch: number, length: number) =>
    mix([
      [0, 1, tone(length, glide(pitch * 1.06, pitch, 0.06), strike(2 * length, 0.006), triangle)],
      [0, 0.5, tone(length, pitch * 2, strike(length))],
    ]);
  return mix([
    [0, 1, no(392, 0.14)],
    [0.15, 1, no(311.1, 0.3)],
  ]);
});

/** A panel opens: a bubble rises and bursts into a sparkle. */
export const popUp = effect("audio/gui/popUp.mp3", { loudness: -25 }, () =>
  room(
    mix([
      [0, 1, tone(0.12, glide(330, 990, 0.1), strike(0.16, 0.008))],
      [0.06, 0.3, tone(0.2, 1976, strike(0.18))],
    ]),
    0.15,
    0.2,
  ),
);

/** The wheel of a counter, which plays while a number climbs. */
export const incrementing = effect("audio/gui/incrementing.mp3", { loudness: -27, loops: true }, () => {
  const length = 1 / 16;
  const tick = (pitch: number) =>
    ring(length, [
      [pitch, 1, length],
      [pitch * 2.76, 0.3, length / 2],
    ]);
  return mix(
    [1568, 1760, 1568, 2093, 1568, 1760, 1568, 1319].map((pitch, i) => [i * length, 1, tick(pitch)]),
  );
});

/** The player gets a gift: bells climb, and the last two ring on together. */
export const rankUp = effect("audio/gui/rankUp.mp3", { loudness: -21 }, () => {
  const bell = (pitch: number, length: number) =>
    ring(1.4 * length, [
      [pitch, 1, length],
      [pitch * 2, 0.35, length * 0.7],
      [pitch * 3.01, 0.12, length * 0.4],
    ]);
  return room(
    mix([
      [0, 0.8, bell(523.3, 0.3)],
      [0.09, 0.85, bell(659.3, 0.3)],
      [0.18, 0.9, bell(784, 0.35)],
      [0.3, 1, bell(1046.5, 0.9)],
      [0.3, 0.5, bell(1318.5, 0.9)],
    ]),
    0.2,
    0.25,
  );
});
