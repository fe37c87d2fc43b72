import { random } from "../../paint/maths.ts";
import { effect } from "../../sounds/effect.ts";
import { breath, drive, filter, glide, mix, noise, ring, room, strike, tone } from "../../synth.ts";

/** A steel spring that has come loose. It wavers round its pitch, less and less. */
const spring = (pitch: number) =>
  tone(
    0.5,
    (seconds) => pitch * (1 + 0.5 * Math.exp(-5 * seconds) * Math.sin(2 * Math.PI * 17 * seconds)),
    strike(0.45, 0.004),
  );

/** Tin plates, bolts and cogs that fall on each other. */
function clatter(seed: number, count: number, length: number) {
  const next = random(seed);
  return Array.from({ length: count }, (_, i) => {
    const pitch = 900 + 1900 * next();
    const plate = ring(0.12, [
      [pitch, 1, 0.08],
      [pitch * 1.71, 0.6, 0.05],
      [pitch * 2.9, 0.3, 0.03],
    ]);
    return [0.1 + (length * (i + next())) / count, 0.45 * (1 - (0.7 * i) / count), plate] as const;
  });
}

/** A toy breaks. Because that happens every second, the sound is short and dry, with a spring at its end. */
const toyBreaks = (seed: number, depth: number) => () =>
  mix([
    [0, 0.7, drive(tone(0.24, glide(260 * depth, 70 * depth, 0.09), strike(0.2)), 3)],
    [0, 1, filter(noise(0.3, seed, strike(0.26, 0.002)), "below", glide(5200 * depth, 500, 0.2))],
    ...clatter(seed, 6, 0.35),
    [0.08, 0.5, spring(420 * depth)],
  ]);

/** A large machine explodes. */
const blast = (seed: number, depth: number) => () => {
  const cloud = filter(noise(1.3, seed, strike(1.2, 0.004)), "below", glide(5000 * depth, 200, 0.8));
  const roll = filter(noise(1.3, seed + 1, breath(1.3, 0.08, 1.2)), "around", glide(800 * depth, 240, 1.3));
  return room(
    mix([
      [0, 0.6, drive(tone(0.9, glide(150 * depth, 42 * depth, 0.25), strike(0.7, 0.002)), 5)],
      [0, 1.5, cloud],
      [0, 1.6, roll],
      ...clatter(seed, 14, 1),
      [0.2, 0.35, spring(300)],
      [0.45, 0.3, spring(390)],
    ]),
    0.3,
    0.25,
  );
};

export const toys = [1, 1.16, 0.86].map((depth, i) =>
  effect(`audio/explosion/toy${i + 1}.mp3`, { loudness: -23 }, toyBreaks(60 + 13 * i, depth)),
);

export const machines = [
  effect("audio/explosion/machine.mp3", { loudness: -19 }, blast(90, 1)),
  effect("audio/explosion/boss.mp3", { loudness: -17 }, blast(97, 0.72)),
];
