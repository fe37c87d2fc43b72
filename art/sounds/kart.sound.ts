import { breath, drive, filter, glide, mix, noise, room, shape, strike, tone, triangle } from "../synth.ts";
import { effect } from "./effect.ts";

// Sounds of the player's own kart. A race has many jumps, so they are softer than coins and items.

const wobble = (perSecond: number) => (seconds: number) => Math.sin(2 * Math.PI * perSecond * seconds);

/** The springs throw the kart up, and air rushes past. */
export const jump = effect("audio/sounds/jump.mp3", { loudness: -24 }, () => {
  const spring = tone(
    0.34,
    (seconds) => glide(250, 690, 0.3)(seconds) * (1 + 0.05 * wobble(17)(seconds)),
    strike(0.36, 0.006),
    triangle,
  );
  const air = filter(noise(0.42, 61, breath(0.42, 0.08, 0.32)), "around", glide(700, 2400, 0.4), {
    sharpness: 1.6,
  });
  return mix([
    [0, 0.8, drive(tone(0.12, glide(240, 110, 0.05), strike(0.11)), 2)],
    [0.02, 0.8, spring],
    [0.02, 0.8, air],
  ]);
});

/** A sail springs open: the cloth claps twice and fills with wind. */
export const sail = effect("audio/sounds/sail.mp3", { loudness: -24 }, () => {
  const clap = (seed: number, pitch: number) =>
    filter(noise(0.12, seed, strike(0.11)), "around", glide(pitch, pitch / 2, 0.06));
  const wind = filter(noise(1.2, 67, breath(1.2, 0.2, 0.9)), "around", glide(480, 1150, 1), { sharpness: 2 });
  return mix([
    [0.1, 1.2, clap(65, 1300)],
    [0.19, 1.6, clap(66, 900)],
    [0.16, 1, shape(wind, (seconds) => 1 + 0.35 * wobble(13)(seconds))],
  ]);
});

/** Four tyres meet the road, and the springs creak. */
export const landing = effect("audio/sounds/landing.mp3", { loudness: -23 }, () => {
  const tyres = filter(noise(0.1, 71, strike(0.09)), "around", glide(1500, 700, 0.05), { sharpness: 2 });
  const creak = tone(0.2, (seconds) => 560 + 130 * wobble(7)(seconds), strike(0.2, 0.02), triangle);
  return mix([
    [0, 1, drive(tone(0.24, glide(280, 90, 0.07), strike(0.21)), 2)],
    [0, 1, tone(0.2, glide(720, 500, 0.05), strike(0.17))],
    [0, 2.4, tyres],
    [0.06, 1.8, tyres],
    [0.08, 0.5, creak],
  ]);
});

/** On oil the tail swings to one side and to the other, and the tyres cry each time. */
export const skid = effect("audio/sounds/skid.mp3", { loudness: -21 }, () => {
  const swing = (seconds: number) => Math.abs(wobble(1.5)(seconds));
  const cry = (pitch: number, seed: number) =>
    filter(noise(0.95, seed), "around", (seconds) => pitch * (0.86 + 0.2 * swing(seconds)), {
      sharpness: 16,
    });
  const tyres = mix([
    [0, 1, cry(1080, 73)],
    [0, 0.8, cry(1620, 74)],
  ]);
  const ends = breath(0.95, 0.02, 0.4);
  return room(
    shape(tyres, (seconds) => ends(seconds) * (0.25 + 0.75 * swing(seconds))),
    0.15,
    0.2,
  );
});
