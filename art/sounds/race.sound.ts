/*
 * Makes the sounds that mark the stages of a race or flight: the start, the last lap, success and
 * defeat. Each one hands effect a path, a loudness and a function that makes the samples. The
 * start is built purely from synth tones and noise, while the closing tunes are short scores that
 * playOnce performs with one shared band. The last lap joins both ways, so its function has to
 * wait for the score before it can mix.
 */
import { evened } from "../loudness.ts";
import { kit } from "../music/kit.ts";
import { playOnce } from "../music/perform.ts";
import { breath, filter, glide, mix, noise, ring, room, strike, tone } from "../synth.ts";
import { effect } from "./effect.ts";

/**
 * The scores name their tracks after these keys. Snare, crash and stick are not listed here, so
 * they have to come from the kit.
 */
const band = {
  ...kit("Room", 0.8),
  trumpet: { instrument: "Trumpet", level: 0.6, side: 0.1, hall: 0.4, vibrato: 0.2 },
  brass: { instrument: "Brass Section", level: 0.4, lowest: "c4", hall: 0.4 },
  clarinet: { instrument: "Clarinet", level: 0.7, hall: 0.4, vibrato: 0.6 },
  bassoon: { instrument: "Bassoon", level: 0.6, hall: 0.3 },
  bells: { instrument: "Glockenspiel", level: 0.7, hall: 0.4 },
  timpani: { instrument: "Timpani", level: 0.7, lowest: "g2", hall: 0.4 },
  crowd: { instrument: "Applause", level: 0.35, hall: 0.3 },
};

/** "GO!": the note of the starting lights an octave higher, and a gust as the field shoots away. */
export const go = effect("audio/sounds/go.mp3", { loudness: -17 }, () => {
  // Each pitch brings a second partial 3.93 times as high that dies within 0.12 seconds, a knock
  // at the start: 523.25 Hz gets one near 2056 Hz. The third pitch, 1046.5 Hz, is twice as loud as
  // its neighbours and carries the note.
  const bars = ring(
    0.8,
    [523.25, 783.99, 1046.5, 1318.5, 1568].flatMap((pitch, i) => [
      [pitch, [0.5, 0.5, 1, 0.5, 0.4][i] ?? 0, 0.75] as const,
      [pitch * 3.93, 0.12, 0.12] as const,
    ]),
  );
  // Full level lasts only from 0.05 to 0.1 seconds; the remaining 0.6 are fade, while the pitch
  // still climbs.
  const gust = filter(noise(0.7, 31, breath(0.7, 0.05, 0.6)), "around", glide(500, 2600, 0.6), {
    sharpness: 1.5,
  });
  // The echoes lengthen the sound by 0.3 seconds, from the 0.8 of the bars to 1.1.
  return room(
    mix([
      [0, 0.5, bars],
      [0, 0.8, tone(0.3, glide(200, 70, 0.08), strike(0.28))],
      [0.02, 0.35, gust],
    ]),
    0.3,
    0.2,
  );
});

/** The last lap begins: a racing bell, and trumpets that call for more speed. */
export const finalLap = effect("audio/sounds/finalLap.mp3", { loudness: -17 }, async () => {
  const bell = ring(0.9, [
    [880, 0.5, 0.7],
    [1760, 1, 0.85],
    [2630, 0.5, 0.5],
    [3960, 0.35, 0.3],
    [5430, 0.2, 0.15],
  ]);
  // A stroke rings for 0.9 seconds but the next follows after 0.15, so they overlap and add up.
  // The last ends at 1.35 seconds.
  const strokes = [0, 0.15, 0.3, 0.45].map((start) => [start, 0.5, bell] as const);
  const call = await playOnce({
    tempo: 200,
    band,
    sections: [
      {
        chords: "F | F",
        trumpet: "c5' c5' c5' f5 - a5' c6! - | - - . .",
        brass: ". . . x - x' x! - | - - . .",
        snare: "x? x? x x . x x! . | .",
      },
    ],
  });
  // Both parts go through evened before they are mixed, so 0.55 and 1 set their balance. The call
  // enters with the third stroke.
  return mix([
    [0, 0.55, evened(mix(strokes))],
    [0.3, 1, evened(call)],
  ]);
});

/**
 * A fanfare with applause. The trumpet's c6!, the change to the last C chord and the crash all
 * stand halfway through the second bar, so shift them together.
 */
export const levelclearscreen = effect("audio/sounds/levelclearscreen.mp3", { loudness: -17 }, () =>
  playOnce({
    tempo: 152,
    band,
    sections: [
      {
        chords: "C F | G C | C",
        trumpet: "g4' c5' e5 g5 a5 - f5 a5 | b5' b5' b5' d6 c6! - - - | - - - - - . . .",
        brass: "x - x' x' x - x' x' | x' x' x' x x! - - - | - - - - - . . .",
        bells: ". . . . . . . . | . . . . c6 e6 g6 c7 | e7 - . . . . . .",
        timpani: "1 . 1 1 1 . 1 1 | 1 1 1 1 1! . . . | .",
        snare: "x? x? x x . x x? x? | x x x x x! . . . | .",
        crash: ". | . . x! . | .",
        crowd: ". | . . c4 - | - - - .",
      },
    ],
  }),
);

/** A short fanfare, for a task or a flight that is done. */
export const levelCleared = effect("audio/gui/levelCleared.mp3", { loudness: -17 }, () =>
  playOnce({
    tempo: 176,
    band,
    sections: [
      {
        chords: "G C | C",
        trumpet: "g4' b4' d5' g5' e5 g5' c6! - | - - . .",
        brass: "x' . x' . x x' x! - | - - . .",
        bells: ". . . . . . c6 e6 | g6 c7 - . . . . .",
        snare: "x? x? x x x . x! . | .",
      },
    ],
  }),
);

/**
 * A lost race or flight: the tune slides down, comes to rest and ends with a wink, because the player can always try
 * again.
 */
export const gameover = effect("audio/gui/gameover.mp3", { loudness: -17 }, () =>
  playOnce({
    tempo: 132,
    band,
    sections: [
      {
        chords: "F Fm | C | C",
        clarinet: "a4 - g#4' . g4 - f4' . | e4 - - - - . . . | .",
        bassoon: "f3 - f3' . d3 - b2' . | c3 - - - - . . . | .",
        stick: ". | . . . . . x? . . | .",
        bells: ". | . . . . . . g5! - | c6! - . . . . . .",
      },
    ],
  }),
);
