import { random } from "../paint/maths.ts";
import {
  breath,
  drive,
  filter,
  glide,
  mix,
  noise,
  ring,
  room,
  shape,
  strike,
  tone,
  triangle,
} from "../synth.ts";
import { effect } from "./effect.ts";

/** A shot: a cork pops out of a wide barrel, and the shot whistles away. */
const shot = (seed: number, depth: number) => () => {
  const pop = filter(noise(0.06, seed, strike(0.05)), "around", 1500 * depth);
  const barrel = drive(tone(0.3, glide(460 * depth, 95 * depth, 0.12), strike(0.26)), 1.8);
  const flight = filter(noise(0.42, seed + 1, breath(0.42, 0.06, 0.34)), "around", glide(900, 3400, 0.5), {
    sharpness: 3,
  });
  return mix([
    [0, 1, pop],
    [0, 0.7, barrel],
    [0, 0.5, tone(0.2, glide(1100 * depth, 480 * depth, 0.12), strike(0.2))],
    [0.03, 0.6, flight],
  ]);
};

/** An explosion: a crack, a deep blow, a cloud that rolls away, and bits that rain down. */
const burst = (seed: number, depth: number) => () => {
  const crack = filter(noise(0.05, seed, strike(0.04)), "above", 1200);
  const blow = drive(tone(0.7, glide(170 * depth, 46 * depth, 0.22), strike(0.5, 0.002)), 5);
  const cloud = filter(noise(1, seed + 1, strike(0.95, 0.004)), "below", glide(5200 * depth, 240, 0.6));
  const roll = filter(noise(1, seed + 2, breath(1, 0.06, 0.94)), "around", glide(900 * depth, 260, 1.2), {
    sharpness: 1.2,
  });
  const rumble = (seconds: number) => Math.exp(-2 * seconds) * (1 + 0.4 * Math.sin(70 * depth * seconds));
  const next = random(seed);
  const bits = Array.from({ length: 9 }, (_, bit) => {
    const tick = filter(noise(0.03, seed + bit, strike(0.025)), "around", 900 + 1500 * next(), {
      sharpness: 4,
    });
    return [0.2 + 0.06 * (bit + next()), (1.6 - 0.12 * bit) * (0.6 + 0.4 * next()), tick] as const;
  });
  return room(
    mix([[0, 1, crack], [0, 0.55, blow], [0, 1.5, cloud], [0, 1.9, shape(roll, rumble)], ...bits]),
    0.25,
    0.25,
  );
};

export const shots = [
  effect("audio/sounds/shoot1.mp3", { loudness: -20 }, shot(11, 1)),
  effect("audio/sounds/shoot2.mp3", { loudness: -20 }, shot(23, 1.19)),
];

export const explosions = [1, 0.84, 1.18, 0.93].map((depth, i) =>
  effect(`audio/sounds/bombExplosion${i + 1}.mp3`, { loudness: -20 }, burst(40 + 17 * i, depth)),
);

/** A kart drops something: a short fall, a bump, a smaller one, and it lies on the road. */
export const drop = effect("audio/sounds/drop.mp3", { loudness: -20 }, () => {
  const bump = mix([
    [0, 1, drive(tone(0.2, glide(260, 88, 0.07), strike(0.17)), 2)],
    [0, 0.5, tone(0.2, glide(700, 520, 0.05), strike(0.16))],
    [0, 0.8, filter(noise(0.1, 5, strike(0.08)), "around", 850)],
  ]);
  return mix([
    [0, 0.5, tone(0.17, (seconds) => 980 - 3900 * seconds, breath(0.17, 0.01, 0.04), triangle)],
    [0.16, 1, bump],
    [0.29, 0.3, bump],
  ]);
});

/** The item is chosen: four bars of wood go up, with a bell on top. */
export const powerupRecieved = effect("audio/sounds/powerupRecieved.mp3", { loudness: -22 }, () => {
  const bar = (pitch: number) =>
    ring(0.3, [
      [pitch, 1, 0.26],
      [pitch * 3.93, 0.25, 0.07],
      [pitch * 9.5, 0.06, 0.02],
    ]);
  const bell = ring(0.6, [
    [1046.5, 1, 0.55],
    [2093, 0.35, 0.35],
    [2886, 0.12, 0.2],
    [4186, 0.12, 0.16],
  ]);
  const bars = [392, 523.25, 659.25, 783.99].map((pitch, i) => [0.055 * i, 0.7, bar(pitch)] as const);
  return room(mix([...bars, [0.22, 0.9, bell]]), 0.3, 0.2);
});

/** The player picks up a booster, which swells with power. */
export const boosterCollected = effect("audio/player/boosterCollected.mp3", { loudness: -22 }, () => {
  const swell = (pitch: number) => tone(0.4, glide(pitch / 2, pitch, 0.25), strike(0.6, 0.02), triangle);
  const air = filter(noise(0.35, 13, breath(0.35, 0.1, 0.25)), "around", glide(1200, 5000, 0.4));
  return room(
    mix([
      [0, 1, swell(784)],
      [0.05, 0.6, swell(1174.7)],
      [0, 0.4, air],
    ]),
    0.25,
    0.25,
  );
});

/** The player has hit a rival. This sound has only high pitches, because an explosion and a cheer come with it. */
export const jumpOver = effect("audio/surrounding/jumpOver.mp3", { loudness: -20 }, () => {
  const block = ring(0.09, [
    [1180, 1, 0.07],
    [1930, 0.5, 0.04],
  ]);
  const bell = ring(0.5, [
    [1046.5, 0.7, 0.5],
    [1568, 1, 0.5],
    [2093, 0.35, 0.3],
    [4210, 0.12, 0.15],
    [6300, 0.08, 0.1],
  ]);
  return mix([
    [0, 1, block],
    [0.07, 0.8, bell],
  ]);
});

/** A tyre bursts: a pop, and air that escapes through a flapping hole. */
export const spikeCollision = effect("audio/sounds/spikeCollision.mp3", { loudness: -20 }, () => {
  const flap = (seconds: number) => 0.55 + 0.45 * Math.cos(2 * Math.PI * (38 * seconds - 17 * seconds ** 2));
  const air = filter(noise(0.75, 9, breath(0.75, 0.005, 0.6)), "around", glide(3400, 1100, 0.8), {
    sharpness: 1.6,
  });
  return mix([
    [0, 1, drive(tone(0.12, glide(900, 130, 0.05), strike(0.1)), 2)],
    [0, 0.8, filter(noise(0.04, 3, strike(0.03)), "above", 900)],
    [0.02, 0.9, shape(air, flap)],
  ]);
});
