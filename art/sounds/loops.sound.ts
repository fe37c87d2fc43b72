import { random } from "../paint/maths.ts";
import { effect } from "./effect.ts";
import { drive, filter, mix, noise, SAMPLE_RATE, shape, sound } from "./synth.ts";

const LOOPS = { loops: true } as const;

// Both loops last a whole number of seconds, so whatever swings a whole number of times a second closes with them.
const swing = (perSecond: number) => (seconds: number) => Math.sin(2 * Math.PI * perSecond * seconds);

/** One explosion after the other in a small engine, no two quite alike, through pipe and panels. */
export const carLoop = effect("audio/sounds/carLoop.mp3", { heard: "always", loops: true }, () => {
  const seconds = 4;
  const strokes = 78 * seconds;
  const next = random(4);
  const strength = Array.from(
    { length: strokes },
    (_, stroke) => (stroke % 2 ? 0.8 : 1) + 0.24 * (next() - 0.5),
  );
  // The engine's speed wanders a little: a pitch that stands still tires the ear.
  const strokeAt = (time: number) =>
    strokes * (time / seconds) +
    0.34 * swing(0.5)(time) +
    0.13 * swing(1.25)(time + 0.3) -
    0.13 * swing(1.25)(0.3);
  const pulses = sound(seconds, (time) => {
    const place = strokeAt(time) + strokes;
    const part = place % 1;
    return (strength[Math.floor(place) % strokes] ?? 1) * Math.exp(-part * 9) * Math.min(part * 12, 1);
  });
  const pipe = [
    [118, 3, 1],
    [236, 4, 0.9],
    [430, 5, 0.7],
    [790, 5, 0.4],
    [1350, 4, 0.2],
  ] as const;
  const body = mix(
    pipe.map(([pitch, sharpness, level]) => [
      0,
      level,
      filter(pulses, "around", pitch, { sharpness, ...LOOPS }),
    ]),
  );
  const rattle = filter(
    shape(noise(seconds, 6), (time) => pulses[Math.round(time * SAMPLE_RATE)] ?? 0),
    "around",
    2100,
    LOOPS,
  );
  const road = filter(filter(noise(seconds, 7), "below", 380, LOOPS), "above", 90, LOOPS);
  return filter(
    mix([
      [0, 1, drive(body, 1.5)],
      [0, 0.05, rattle],
      [0, 0.25, road],
    ]),
    "below",
    2600,
    LOOPS,
  );
});

/** The boost burns: a fluttering flame, air that streams past, and a turbine far away. */
export const nitroLooped = effect(
  "audio/surrounding/nitroLooped.mp3",
  { heard: "sometimes", loops: true },
  () => {
    const seconds = 2;
    const flame = shape(
      filter(noise(seconds, 21), "below", 260, LOOPS),
      (time) => 1 + 0.45 * swing(23)(time),
    );
    const air = filter(noise(seconds, 22), "around", (time) => 1300 + 350 * swing(1.5)(time), LOOPS);
    const spray = filter(noise(seconds, 23), "around", (time) => 3600 - 700 * swing(1)(time), LOOPS);
    const turbine = sound(
      seconds,
      (time) => swing(392)(time) * (1 + 0.3 * swing(11)(time)) + 0.5 * swing(588.5)(time),
    );
    return mix([
      [0, 2.2, flame],
      [0, 0.7, air],
      [0, 0.35, spray],
      [0, 0.05, turbine],
    ]);
  },
);
