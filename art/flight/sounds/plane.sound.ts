import { random } from "../../paint/maths.ts";
import { effect } from "../../sounds/effect.ts";
import {
  breath,
  drive,
  filter,
  glide,
  mix,
  noise,
  SAMPLE_RATE,
  shape,
  sound,
  strike,
  tone,
  triangle,
} from "../../synth.ts";

const LOOPS = { loops: true } as const;
// All loops last a whole number of seconds. So anything that swings a whole number of times in a second fits at their
// ends.
const swing = (perSecond: number) => (seconds: number) => Math.sin(2 * Math.PI * perSecond * seconds);

/** A tone that wavers `sways` times in a second. For a loop, its pitch times its length must be a whole number. */
const hum = (length: number, pitch: number, sways: number) =>
  sound(length, (seconds) => triangle(pitch * seconds + 0.3 * swing(sways)(seconds)));

/** A small propeller, with the beats of its engine and blades that chop the air. It plays during the whole flight. */
export const engine = effect("audio/flight/plane/engine.mp3", { loudness: -30, loops: true }, () => {
  const seconds = 4;
  const strokes = 46 * seconds;
  const next = random(9);
  const strength = Array.from({ length: strokes }, () => 0.8 + 0.4 * next());
  const pulses = sound(seconds, (time) => {
    const place = strokes * (1 + time / seconds) + 0.6 * swing(0.5)(time) + 0.25 * swing(1.25)(time + 0.3);
    const part = place % 1;
    return (strength[Math.floor(place) % strokes] ?? 1) * Math.exp(-part * 9) * Math.min(part * 30, 1);
  });
  const beaten = (pitch: number, sharpness: number) =>
    filter(pulses, "around", pitch, { sharpness, ...LOOPS });
  const air = shape(noise(seconds, 12), (time) => pulses[Math.round(time * SAMPLE_RATE)] ?? 0);
  return mix([
    [0, 0.5, beaten(120, 1.2)],
    [0, 1, beaten(290, 2)],
    [0, 1.6, beaten(560, 3)],
    [0, 0.5, filter(air, "around", 900, LOOPS)],
  ]);
});

/** A plane comes from behind and flies past. */
const passing = (from: number, to: number) => () => {
  const [length, away] = [1.1, glide(from, to, 0.9)];
  const drone = drive(tone(length, away, breath(length, 0.35, 0.6), triangle), 2);
  const air = filter(noise(length, 4, breath(length, 0.4, 0.6)), "around", glide(900, 2600, 0.8));
  return mix([
    [0, 0.5, filter(drone, "below", 1800)],
    [0, 0.9, air],
  ]);
};

export const entry = effect("audio/flight/plane/entry.mp3", { loudness: -23 }, passing(130, 210));
export const takeOff = effect("audio/flight/plane/takeOff.mp3", { loudness: -20 }, passing(150, 420));

/** "Wheee!" The pilot is out of his seat, but not out of sorts. */
const cry = (pitch: number, sways: number) => () => {
  const voice = (seconds: number) =>
    pitch * (1.1 + 0.5 * Math.sin(Math.min(1, seconds * 2.2) * Math.PI)) * (1 + 0.03 * swing(sways)(seconds));
  const throat = mix([
    [0, 1, tone(0.7, voice, breath(0.7, 0.03, 0.3), triangle)],
    [0, 0.3, tone(0.7, (seconds) => 2 * voice(seconds), breath(0.7, 0.05, 0.35))],
  ]);
  return filter(throat, "around", 1500, { sharpness: 1 });
};

export const cries = [
  effect("audio/player/deathCry1.mp3", { loudness: -21 }, cry(620, 9)),
  effect("audio/player/deathCry2.mp3", { loudness: -21 }, cry(740, 12)),
];

/** A shot is charged, and then let go. */
export const charge = [
  effect("audio/flight/plane/chargeStart.mp3", { loudness: -25 }, () =>
    mix([
      [0, 1, tone(0.5, glide(240, 980, 0.9), breath(0.5, 0.2, 0.1), triangle)],
      [0, 0.5, tone(0.5, glide(360, 1470, 0.9), breath(0.5, 0.3, 0.1))],
    ]),
  ),
  effect("audio/flight/plane/chargeEnd.mp3", { loudness: -25 }, () =>
    tone(0.35, glide(980, 180, 0.3), strike(0.33, 0.01), triangle),
  ),
];

/** A new gun snaps into its holder. */
export const equipped = effect("audio/flight/plane/gunEquipped.mp3", { loudness: -22 }, () => {
  const snap = (seed: number, pitch: number) => filter(noise(0.05, seed, strike(0.045)), "around", pitch);
  return mix([
    [0, 0.7, snap(2, 1700)],
    [0.08, 1, snap(3, 1100)],
    [0.08, 0.6, drive(tone(0.1, glide(420, 210, 0.05), strike(0.09)), 2)],
  ]);
});

/** Flames from a gun. Critical ones are deeper. */
const flames = (depth: number) => () => {
  const seconds = 2;
  const roar = filter(noise(seconds, 31), "around", 300 * depth, { sharpness: 1.2, ...LOOPS });
  const hiss = filter(noise(seconds, 32), "around", (time) => 1900 * depth + 300 * swing(2)(time), LOOPS);
  return mix([
    [0, 1.4, shape(roar, (time) => 1 + 0.5 * swing(17)(time))],
    [0, 0.7, hiss],
  ]);
};

export const fireGuns = [
  effect("audio/player/fireGun.mp3", { loudness: -25, loops: true }, flames(1)),
  effect("audio/player/fireGunCritical.mp3", { loudness: -23, loops: true }, flames(0.75)),
];

/** A beam that hums while it burns. */
export const laser = effect("audio/flight/plane/laser.mp3", { loudness: -26, loops: true }, () =>
  mix([
    [0, 1, hum(2, 220, 6)],
    [0, 0.5, hum(2, 441, 5)],
    [
      0,
      0.35,
      filter(noise(2, 8), "around", (time) => 2600 + 500 * swing(4)(time), { sharpness: 4, ...LOOPS }),
    ],
  ]),
);
