/*
 * Builds the sea level's tune out of fragments that are spread into sections. Each section carries
 * its own chords, and its other keys are looked up by the player names in `band`, so a player
 * without a line there is silent. Later spreads and keys replace earlier ones, which lets a
 * section swap one line of a shared fragment.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// Toy planes over a bay in the morning. Each land's tune begins with the same call: up a fourth, and two steps on.

const breeze = {
  guitar: ". x . x . x x . | . x . x x . x .",
  bass: "1 - . 5 8 - 5 . | 1 - . 5 8 - 3 .",
  kick: "x . . . x . . .",
  snare: ". . x? . . . x x? *7 | . . x x? x? x? x x!",
  shaker: "x x? x x? x x? x x?",
};

const call = "a4 d5 e5 f#5 - - e5 d5";

const bay = {
  ...breeze,
  chords: "D | Bm | G | A | D | Bm | G A | D",
  clarinet: `${call} | f#5 - b5 - a5 f#5 - - | g5 - f#5 e5 d5 - b4 - | e5 - - - c#5 - e5 - |
    ${call} | f#5 - b5 - d6 - - - | b5 - a5 g5 e5 - c#5 - | d5 - - - - - . .`,
};

const gulls = {
  bells:
    ". | . . . . . . f#5' b5' | . | . . . . e6' c#6' a5 - | . | . . . . . . f#6' d6' | . | . . d5' f#5' a5' d6! - .",
};

/**
 * The last bar is D7, so flute and strings take c5 there instead of c#5. A long c#5 in the strings
 * would lie a semitone above the chord's c, and `checkClash` would stop the build.
 */
const glide = {
  ...breeze,
  chords: "G | A | F#m | Bm | Em | A | D | D7",
  flute: `b5 - - a5 g5 - d5 - | c#5 - e5 - a5 - - - | a5 - - g#5 f#5 - c#5 - | d5 - f#5 - b5 - - - |
    g5 - - f#5 e5 - b4 - | c#5 - e5 - g5 - - - | f#5 - - e5 d5 - a4 - | c5 - d5 - f#5 - a5 -`,
  strings: "b4 - | c#5 - | c#5 - | b4 - | b4 - | a4 - | a4 - | a4 c5",
};

/**
 * Leaves out `breeze`, so shaker and snare are silent here. The bass puts each step into the
 * octave above d2 by itself: over Bm, 1 is b2, but 5 is f#2, below it.
 */
const clockwork = {
  chords: "Bm | Bm | F# | F# | G | A | Bm | A7",
  clarinet: `b4' . d5' . f#5' . d5' . | e5' d5' c#5' d5' b4 - . . | a#4' . c#5' . f#5' . c#5' . | e5' c#5' a#4' c#5' f#4 - . . |
    b4 - d5 - g5 - - - | a5 - g5 - e5 - - - | f#5 - - d5 b4 - - - | .`,
  bells:
    ". | . . . . . . b5' d6' | . | . . . . . . a#5' c#6' | . | . | . . . . f#5 - b5 - | a5 - g5 - e5 - c#5 -",
  guitar: "x' . x' .",
  bass: "1' . 5' .",
  block: "x . x? . x . x? . *7 | x x x x x x x x",
  lowBlock: ". x? . x .",
  kick: "x . . .",
};

/**
 * The first section has four bars, so it replaces the eight-bar snare of `breeze`. With swing
 * 0.55, an eighth after the beat comes at 0.55 of the beat instead of 0.5.
 */
export const seaFlight = music("audio/music/levels/sea.mp3", {
  tempo: 140,
  swing: 0.55,
  band: {
    ...kit("Brush", 0.72),
    clarinet: { instrument: "Clarinet", level: 0.8, side: -0.1, hall: 0.4, vibrato: 0.25 },
    flute: { instrument: "Flute", level: 0.62, side: 0.2, hall: 0.5, vibrato: 0.5 },
    bells: { instrument: "Glockenspiel", level: 0.4, side: 0.35, hall: 0.5 },
    strings: { instrument: "Strings Slow", early: 0.12, level: 0.34, side: 0.2, hall: 0.5 },
    guitar: {
      instrument: "Nylon String Guitar",
      level: 0.42,
      side: -0.35,
      lowest: "a3",
      held: 0.6,
      strum: 0.01,
    },
    bass: { instrument: "Acoustic Bass", level: 0.5, lowest: "d2", hall: 0.08 },
  },
  sections: [
    {
      ...breeze,
      chords: "D | G | D | A",
      bells: "f#5 - a5 - d6 - a5 - | g5 - b5 - d6 - b5 - | f#5 - a5 - d6 - a5 - | e5 - a5 - c#6 - . .",
      snare: ". | . | . | . . x x? x? x? x x!",
    },
    bay,
    { ...bay, ...gulls },
    glide,
    clockwork,
    { ...bay, ...gulls, flute: "a5 - | b5 - | d6 - | c#6 - | a5 - | b5 - | b5 a5 | a5 -" },
  ],
});
