/*
 * Builds the snow level's waltz from fragments, with a melody that `wound` turns into parts for
 * the players of `musicBox`. Sections join these parts with accompaniment and chords, and the
 * later ones lay more voices over the same waltz. A line written out in full must have as many
 * bars as the chords it is joined with.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";
import { musicBox, wound } from "./musicBox.ts";

// A waltz for frozen propellers, out of a box that somebody wound up and left in the snow.

const flakes = {
  plucked: ". x' x'",
  bass: "1 - . | 5 - .",
  sleighBells: "x x? x?",
};

const call = "c5 f5 g5 a5 - -";

const waltz = {
  ...flakes,
  chords: "F | F | Dm | Dm | Bb | Gm | C | C7 | F | F | Dm | Dm | Bb | C7 | F | F",
  ...wound(`${call} | c6 - a5 - f5 - | d5 f5 g5 a5 - - | d6 - a5 - f5 - | d5 - f5 - bb5 - | a5 - g5 - d5 - |
    e5 - g5 - c6 - | bb5 - g5 - e5 - | ${call} | c6 - a5 - f5 - | d5 f5 g5 a5 - - | d6 - c6 - a5 - |
    bb5 - g5 - f5 - | e5 - g5 - bb5 - | a5 - - - - - | f5 - - - . .`),
};

/**
 * Sixteen bars long, so it fits `waltz` but not the eight-bar fragments. A held note is checked
 * against the chord where it starts: the bb4 of bar 5 meets Bb, and lasts into the Gm of bar 6.
 */
const ice = {
  clarinet: `a4 - - | - - - | a4 - - | - - - | bb4 - - | - - - | g4 - - | bb4 - - |
    a4 - - | c5 - - | d5 - - | c5 - - | bb4 - - | g4 - - | a4 - - | - - .`,
  triangle: "x . . | .",
};

const wind = {
  ...flakes,
  chords: "Bb | Bb | Am | Am | Gm | Gm | C | C7",
  violins: `d5 - f5 - bb5 - | a5 - - - f5 - | c5 - e5 - a5 - | g5 - - - e5 - |
    bb4 - d5 - g5 - | f5 - - - d5 - | e5 - g5 - c6 - | bb5 - g5 - e5 -`,
  clarinet: "f4 - - | - - - | e4 - - | - - - | d4 - - | - - - | e4 - - | g4 - -",
  snare: ". x? x?",
  kick: "x . .",
};

const frost = {
  chords: "Dm | Bb | F | C | Dm | Bb | Gm | C7",
  ...wound(
    "a5 . d6 . a5 . | bb5 . f5 . d5 . | c6 . a5 . f5 . | g5 . e5 . c5 . | a5 . d6 . f6 . | d6 . bb5 . f5 . | g5 . bb5 . d6 . | e6 - c6 - bb5 -",
  ),
  violins: "f5 - - | f5 - - | a5 - - | g5 - - | f5 - - | f5 - - | g5 - - | bb5 - -",
  bass: "1 - -",
};

/**
 * `beats` must be 3, because bar positions are multiplied by it: the default of 4 would stretch
 * each bar to four quarters. The 76 bars make 228 quarters, about 80 seconds at this tempo.
 */
export const snowFlight = music("audio/music/levels/snow.mp3", {
  tempo: 172,
  beats: 3,
  band: {
    ...kit("Brush", 0.42),
    ...musicBox,
    clarinet: { instrument: "Clarinet", level: 0.4, side: -0.25, hall: 0.45, vibrato: 0.25 },
    violins: { instrument: "Strings Fast", early: 0.05, level: 0.58, side: -0.1, hall: 0.55 },
    plucked: { instrument: "Strings Pizzicato", level: 0.42, side: 0.3, lowest: "a3", hall: 0.4 },
    bass: { instrument: "Celli Pizzicato", level: 0.8, lowest: "f2", hall: 0.2 },
  },
  sections: [
    { ...flakes, chords: "F | C | F | C7" },
    waltz,
    wind,
    { ...waltz, ...ice },
    frost,
    wind,
    {
      ...waltz,
      ...ice,
      violins:
        "f5 - - | - - - | f5 - - | - - - | f5 - - | g5 - - | g5 - - | e5 - - | f5 - - | a5 - - | a5 - - | f5 - - | f5 - - | e5 - - | f5 - - | - - .",
    },
  ],
});
