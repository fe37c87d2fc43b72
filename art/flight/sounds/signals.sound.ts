import { kit } from "../../music/kit.ts";
import { playOnce } from "../../music/perform.ts";
import { effect } from "../../sounds/effect.ts";
import {
  breath,
  drive,
  filter,
  glide,
  mix,
  noise,
  ring,
  room,
  sound,
  strike,
  tone,
  triangle,
} from "../../synth.ts";

/** A toy klaxon. */
const honk = (pitch: number, length: number) => {
  const horn = mix([
    [0, 1, tone(length, glide(pitch * 0.9, pitch, 0.05), breath(length, 0.015, 0.08), triangle)],
    [0, 0.7, tone(length, glide(pitch * 1.34, pitch * 1.5, 0.05), breath(length, 0.015, 0.08), triangle)],
  ]);
  return filter(drive(horn, 3), "below", 3000);
};

/** A boss is on its way. */
export const warning = effect("audio/flight/signal/warning.mp3", { loudness: -18 }, () =>
  room(
    mix(
      [0, 0.42, 0.84].flatMap((start) => [
        [start, 1, honk(392, 0.2)] as const,
        [start + 0.2, 1, honk(311, 0.2)] as const,
      ]),
    ),
    0.3,
    0.2,
  ),
);

/** Something waits beyond the edge of the screen. */
export const beep = effect("audio/flight/signal/edge.mp3", { loudness: -25 }, () => {
  const bar = ring(0.12, [
    [1319, 1, 0.1],
    [2637, 0.3, 0.05],
  ]);
  return mix([
    [0, 1, bar],
    [0.13, 1, bar],
  ]);
});

/** The alarm of a burning ride, which sounds until the ride is gone. */
export const siren = effect("audio/flight/signal/siren.mp3", { loudness: -25, loops: true }, () => {
  // The pitch rises and falls twice in the second that the loop lasts.
  const wail = sound(1, (seconds) => triangle(640 * seconds - 13 * Math.cos(4 * Math.PI * seconds)));
  return filter(drive(wail, 2), "below", 2600, { loops: true });
});

/** Four little bells, again and again, where something precious is hidden. */
export const shimmer = effect("audio/flight/signal/shimmer.mp3", { loudness: -27, loops: true }, () => {
  // Each pitch swings a whole number of times in the loop, so that its ends fit.
  const seconds = 2;
  const bells = [1046.5, 1318.5, 1568, 2093];
  return sound(seconds, (time) =>
    bells.reduce((sum, pitch, place) => {
      const since = (time - 0.25 * place + seconds) % seconds;
      const swing = Math.sin(2 * Math.PI * pitch * time);
      return sum + swing * Math.min(300 * since, 1) * Math.exp(-4 * since);
    }, 0),
  );
});

/** A lever is pushed over. */
export const lever = effect("audio/surrounding/switch.mp3", { loudness: -22 }, () =>
  mix([
    [0, 1, filter(noise(0.05, 6, strike(0.045)), "around", 1300)],
    [0.07, 1, drive(tone(0.14, glide(360, 170, 0.06), strike(0.12)), 2)],
    [0.07, 0.5, ring(0.2, [[1240, 1, 0.16]])],
  ]),
);

/** The player has caught something useful. */
export const pickUp = effect("audio/surrounding/carPickUp.mp3", { loudness: -21 }, () =>
  room(
    mix(
      [523.25, 659.25, 783.99, 1046.5].map((pitch, i) => {
        const bar = ring(0.4, [
          [pitch, 1, 0.36],
          [pitch * 3.93, 0.25, 0.08],
        ]);
        return [0.05 * i, 0.8, bar] as const;
      }),
    ),
    0.25,
    0.25,
  ),
);

const farmyard = {
  ...kit("Room", 0.8),
  trumpet: { instrument: "Trumpet", level: 0.6, hall: 0.3 },
  trombone: { instrument: "Trombone", level: 0.7, hall: 0.3 },
};

/** Mother Clank has laid an egg, and everybody should know it. */
export const cluck = effect("audio/flight/boss/cluck.mp3", { loudness: -19 }, () =>
  playOnce({
    tempo: 210,
    band: farmyard,
    sections: [
      {
        chords: "F | F",
        trumpet: "f4' f4' f4' f4' f4' f4' c5! - | f5! - . . . . . .",
        trombone: "f3' . f3' . f3' . c3 - | f3! - . . . . . .",
      },
    ],
  }),
);

/** Captain Claw's claws: two halves of a tin that shut. */
export const snap = effect("audio/flight/boss/snap.mp3", { loudness: -22 }, () =>
  room(
    mix(
      [0, 0.045].flatMap((start, i) => [
        [start, 1.6, filter(noise(0.06, 51 + i, strike(0.05)), "around", 1500)] as const,
        [start, 0.7, drive(tone(0.12, glide(620 - 90 * i, 290, 0.05), strike(0.11)), 2)] as const,
        [start, 0.6, ring(0.2, [[1130 + 170 * i, 1, 0.17]])] as const,
      ]),
    ),
    0.2,
    0.2,
  ),
);

/** Grandfather Tick strikes the hour. The bell has high tones, too, because phones can't play the low ones. */
export const dong = effect("audio/flight/boss/dong.mp3", { loudness: -20 }, () =>
  mix([
    [0, 0.3, filter(noise(0.04, 55, strike(0.035)), "around", 1800)],
    [
      0,
      1,
      ring(1.8, [
        [196, 0.7, 1.8],
        [392, 1, 1.6],
        [470, 0.6, 1.2],
        [588, 0.5, 1],
        [784, 0.6, 0.8],
        [1180, 0.3, 0.5],
      ]),
    ],
  ]),
);
