import { effect } from "../../sounds/effect.ts";
import {
  breath,
  drive,
  filter,
  glide,
  mix,
  noise,
  ring,
  shape,
  strike,
  tone,
  triangle,
} from "../../synth.ts";

// The sounds of tin guns: pops, plops and whistles. Most are heard several times in a second, so they are soft and
// short.

const click = (seed: number, pitch: number) => filter(noise(0.03, seed, strike(0.025)), "around", pitch);

/** A pea leaves its tube. */
const pea = (pitch: number) => () =>
  mix([
    [0, 0.5, click(3, 2600 * pitch)],
    [0, 1, tone(0.09, glide(1500 * pitch, 520 * pitch, 0.06), strike(0.08), triangle)],
  ]);

/** A bubble that bursts far away. Enemies fire with it, softly, so that it doesn't cover the sounds of hits. */
const plop = (pitch: number) => () =>
  mix([
    [0, 1, tone(0.11, glide(300 * pitch, 760 * pitch, 0.07), strike(0.1, 0.004))],
    [0, 0.2, click(7, 1800 * pitch)],
  ]);

/** A firework takes off. */
const whoosh = (depth: number) => () => {
  const air = filter(
    noise(0.45, 15, breath(0.45, 0.03, 0.38)),
    "around",
    glide(700 * depth, 3000 * depth, 0.4),
    {
      sharpness: 2.5,
    },
  );
  return mix([
    [0, 0.8, drive(tone(0.16, glide(420 * depth, 110 * depth, 0.07), strike(0.15)), 1.8)],
    [0.01, 0.9, air],
  ]);
};

/** A drop of light is fired. */
const zap = (pitch: number) => () =>
  mix([
    [0, 0.8, tone(0.16, glide(2400 * pitch, 420 * pitch, 0.12), strike(0.15), triangle)],
    [0, 0.4, tone(0.16, glide(3650 * pitch, 640 * pitch, 0.1), strike(0.12))],
  ]);

/** A handful of peas and a fat pop. */
const scatter = () =>
  mix([
    [0, 1, drive(tone(0.2, glide(380, 90, 0.07), strike(0.18)), 2)],
    [0, 0.8, filter(noise(0.22, 5, strike(0.2)), "around", glide(3200, 900, 0.15))],
    ...[0.02, 0.035, 0.055, 0.07].map((start, i) => [start, 0.3, pea(0.8 + 0.13 * i)()] as const),
  ]);

/** A thrown thing that turns over and over. */
const spin = () => {
  const air = filter(noise(0.4, 19, breath(0.4, 0.05, 0.3)), "around", 900, { sharpness: 2 });
  return shape(air, (seconds) => 0.5 + 0.5 * Math.sin(2 * Math.PI * 14 * seconds));
};

/** Light gathers for a charged shot. The tone rises, and trembles faster and faster. */
const gather = () => {
  const hum = tone(0.8, glide(170, 680, 0.8), breath(0.8, 0.6, 0.06), triangle);
  return shape(hum, (seconds) => 0.65 + 0.35 * Math.sin(2 * Math.PI * (9 + 9 * seconds) * seconds));
};

const shots: Readonly<Record<string, readonly [loudness: number, make: () => Float32Array]>> = {
  pea1: [-30, pea(1)],
  pea2: [-30, pea(1.12)],
  plop1: [-31, plop(1)],
  plop2: [-31, plop(1.19)],
  rocket: [-26, whoosh(1)],
  bigRocket: [-24, whoosh(0.7)],
  zap: [-28, zap(1)],
  bigZap: [-25, zap(0.6)],
  scatter: [-24, scatter],
  spin: [-28, spin],
  gather: [-26, gather],
};

export const guns = Object.entries(shots).map(([name, [loudness, make]]) =>
  effect(`audio/flight/shot/${name}.mp3`, { loudness }, make),
);

/** Something hard hits a tin toy. */
const tick = (pitch: number) => () =>
  mix([
    [0, 0.4, click(11, 3000 * pitch)],
    [
      0,
      1,
      ring(0.12, [
        [930 * pitch, 1, 0.09],
        [1710 * pitch, 0.6, 0.06],
        [2950 * pitch, 0.3, 0.04],
      ]),
    ],
  ]);

export const hits = Object.entries({
  "surrounding/bulletHit": 1,
  "explosion/hit1": 1.1,
  "explosion/hit2": 0.9,
}).map(([name, pitch]) => effect(`audio/${name}.mp3`, { loudness: -29 }, tick(pitch)));

/** The player is hit. The wing drums, and something comes loose. */
export const hurt = effect("audio/player/hurt.mp3", { loudness: -20 }, () =>
  mix([
    [0, 1, drive(tone(0.25, glide(330, 120, 0.08), strike(0.22)), 2.4)],
    [
      0,
      0.6,
      ring(0.35, [
        [540, 1, 0.3],
        [880, 0.6, 0.2],
        [1490, 0.4, 0.14],
      ]),
    ],
    [0.12, 0.4, tone(0.22, glide(900, 1500, 0.16), strike(0.2), triangle)],
  ]),
);
