import { random } from "../paint/maths.ts";
import { drive, filter, mix, noise, SAMPLE_RATE, shape, sound } from "../synth.ts";
import { effect } from "./effect.ts";

const LOOPS = { loops: true } as const;

// Both loops last a whole number of seconds. So anything that swings a whole number of times a second ends where it
// began.
const swing = (perSecond: number) => (seconds: number) => Math.sin(2 * Math.PI * perSecond * seconds);

/**
 * A small engine: one explosion after the other, no two quite alike, heard through pipe and panels. Karts play it much
 * softer than it is stored. A phone's speaker can't play the low pipe, so the panels must be enough there.
 */
export const carLoop = effect("audio/sounds/carLoop.mp3", { loudness: -21, loops: true }, () => {
  const seconds = 4;
  const strokes = 74 * seconds;
  const next = random(4);
  const strength = Array.from(
    { length: strokes },
    (_, stroke) => (stroke % 2 ? 0.7 : 1) + 0.3 * (next() - 0.5),
  );
  // The engine speeds up and slows down a little, because a constant pitch tires the ear and spoils the music. Its
  // three swings never peak together, or players would notice the surge and wait for it.
  const strokeAt = (time: number) =>
    strokes * (1 + time / seconds) +
    0.7 * swing(0.25)(time + 1) +
    0.35 * swing(0.5)(time + 0.4) +
    0.1 * swing(1.25)(time + 0.1);
  const pulses = sound(seconds, (time) => {
    const place = strokeAt(time);
    const part = place % 1;
    return (strength[Math.floor(place) % strokes] ?? 1) * Math.exp(-part * 11) * Math.min(part * 30, 1);
  });
  const through = (pitch: number, sharpness: number) =>
    filter(pulses, "around", pitch, { sharpness, ...LOOPS });
  const rattle = shape(noise(seconds, 6), (time) => pulses[Math.round(time * SAMPLE_RATE)] ?? 0);
  const engine = mix([
    [0, 0.5, through(140, 1.2)],
    [0, 0.55, through(330, 1.6)],
    [0, 2.8, through(640, 3)],
    [0, 3.2, through(1100, 2.5)],
    [0, 0.16, filter(rattle, "around", 1700, LOOPS)],
    [0, 0.15, filter(noise(seconds, 7), "around", 210, LOOPS)],
  ]);
  return filter(filter(drive(engine, 1.2), "below", 2400, LOOPS), "above", 90, LOOPS);
});

/**
 * A burning boost: a fluttering flame, air that streams past, and the whistle of the turbine. It sounds often, so it
 * leaves room for the music: only the narrow whistle is louder, and it wavers too much to sound like a note.
 */
export const nitroLooped = effect("audio/surrounding/nitroLooped.mp3", { loudness: -25, loops: true }, () => {
  const seconds = 2;
  const flame = filter(noise(seconds, 21), "around", 170, LOOPS);
  const air = filter(noise(seconds, 22), "around", (time) => 800 + 220 * swing(1.5)(time), {
    sharpness: 2.5,
    ...LOOPS,
  });
  const hiss = filter(noise(seconds, 23), "around", (time) => 2600 - 500 * swing(1)(time), {
    sharpness: 2,
    ...LOOPS,
  });
  const whistle = filter(noise(seconds, 24), "around", (time) => 1260 + 70 * swing(3)(time), {
    sharpness: 22,
    ...LOOPS,
  });
  return mix([
    [0, 3.2, whistle],
    [0, 1.6, shape(flame, (time) => 1 + 0.6 * swing(21)(time))],
    [0, 0.8, shape(air, (time) => 1 + 0.3 * swing(10.5)(time))],
    [0, 0.2, hiss],
  ]);
});
