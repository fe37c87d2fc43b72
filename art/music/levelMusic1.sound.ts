/*
 * Composes a surf tune in A, with a guitar that leads, a sax that first answers and then takes
 * over, and a steady beat from `surf`. Tunes that return with another ending are kept as strings
 * without their last bar, and the sections add it.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// Sun, spray and a guitar with much spring in its echo.

const surf = {
  bass: "1 1 1 1 5 5 8 5",
  organ: ". . x . . x . .",
  kick: "x . . . x x . . *7 | x . . . x . . .",
  snare: ". . x x . . x . *7 | . . x x x x x! x!",
  ride: "x x? x x? x x? x x?",
};

/**
 * Seven bars only. Whoever uses it has to add the eighth, or the tune is shorter than its chords.
 */
const crest = `a4 c#5 e5 - f#5 e5 - c#5 | a4 - c#5 - f#4 - - - | d5 e5 f#5 - a5 f#5 - d5 | e5 - d5 - b4 - g#4 - |
    a4 c#5 e5 - f#5 e5 - c#5 | a4 - c#5 - f#5 - - - | f#5 e5 d5 c#5 b4 - g#4 -`;

const wave = {
  ...surf,
  chords: "A | F#m | D | E | A | F#m | D E | A",
  guitar: `${crest} | a4 - - - . . e4 g#4`,
};

const echoes = ". | . . . . a4' a4' c#5 - | . | . . . . b4' b4' g#4 - | . | . . . . a4' a4' f#4 - | .";

/**
 * The last bar has sixteen notes instead of eight, so they run twice as fast. They go down through
 * b, g#, e and d, the notes of E7.
 */
const shadow = {
  ...surf,
  chords: "F#m | F#m | D | D | Bm | Bm | E | E7",
  guitar: `f#4 - - a4 c#5 - a4 - | c#5 - b4 a4 f#4 - - - | f#4 - - a4 d5 - a4 - | d5 - c#5 b4 a4 - - - |
    b4 - - d5 f#5 - d5 - | f#5 - e5 d5 b4 - - - | e5 - e5 - g#5 - g#5 - | b5 b5 b5 b5 g#5 g#5 g#5 g#5 e5 e5 e5 e5 d5 d5 d5 d5`,
  organ: "x? -",
};

const beach = {
  ...surf,
  chords: "A | G | D | A | A | G | D | E",
  organ: "x . . x . . x .",
  clap: ". . x . . . x .",
  crash: "x . . . | . *7",
  sax: `e5 e5 - e5 - d5 e5 - | d5 - b4 - g4 - - - | f#4 a4 - d5 - c#5 d5 - | e5 - - - - - . . |
    e5 e5 - e5 - d5 e5 - | d5 - g5 - b5 - - - | a5 - f#5 - d5 - f#5 - | e5 - - - g#4 - b4 -`,
};

/**
 * The last section is raised by 2 semitones, and its ending is written for that: D7 sounds as E7,
 * which leads back to A, and the guitar's d4 f#4 sounds as e4 g#4, the same upbeat as in `wave`.
 * `lifts` has one number for each section, so keep the two lists equally long.
 */
export const levelMusic1 = music("audio/music/levelMusic1.mp3", {
  tempo: 164,
  mellow: 0.5,
  band: {
    ...kit("Room", 0.62),
    guitar: { instrument: "Clean Guitar", level: 1, side: -0.1, hall: 0.75 },
    sax: { instrument: "Tenor Sax", level: 1, side: 0.25, hall: 0.35, vibrato: 0.8 },
    organ: { instrument: "Percussive Organ", level: 0.3, side: 0.35, lowest: "b3", hall: 0.25 },
    bass: { instrument: "Picked Bass", level: 0.48, lowest: "e2", hall: 0.05 },
  },
  sections: [
    {
      chords: "A | A | E | E",
      guitar: `a4 a4 a4 a4 c#5 - a4 - | a4 a4 a4 a4 e5 - c#5 - | b4 b4 b4 b4 d5 - b4 - |
        e5 e5 e5 e5 d5 d5 d5 d5 b4 b4 b4 b4 g#4 g#4 g#4 g#4`,
      bass: surf.bass,
      crash: "x . . . | . | . | .",
      kick: "x . . . x x . .",
      snare: ". . x x . . x . *3 | x x x x x! x! x! x!",
    },
    wave,
    { ...wave, sax: `${echoes} | . . c#5' c#5' e5! - . .` },
    shadow,
    beach,
    {
      ...wave,
      crash: beach.crash,
      chords: "A | F#m | D | E | A | F#m | D E | A D7",
      guitar: `${crest} | a4 - - - . . d4 f#4`,
      sax: `${echoes} | . . c#5' c#5' d5! - . .`,
    },
  ],
  lifts: [0, 0, 0, 0, 0, 2],
});
