/*
 * Sets a calm tune in F for music box, clarinet, strings, guitar and bass, without drums. Guitar
 * and bass play `evening` from start to end. The music box has the tune in `memory`, leaves it to
 * the clarinet in `home`, and returns in `together`.
 */
import { music } from "./music.ts";
import { musicBox, wound } from "./musicBox.ts";

// All the springs have run down. The music box remembers the lands once more, and the band falls in.

const evening = {
  guitar: "1 5 8 5 3 5 8 5",
  bass: "1 - - - 5 - - -",
};

const call = "c5 f5 g5 a5 - - g5 f5";

const memory = {
  ...evening,
  chords: "F | Dm | Bb | C | F | Dm | Bb C | F",
  ...wound(`${call} | a5 - d6 - c6 a5 - - | bb5 - a5 g5 f5 - d5 - | g5 - - - e5 - g5 - |
    ${call} | a5 - d6 - f6 - - - | d6 - c6 bb5 g5 - e5 - | f5 - - - - - . .`),
};

/**
 * Keeps the music box from `memory` and puts long notes under it. Bar 7 changes chord halfway, so
 * d5 over f4 fits Bb and c5 over e4 fits C.
 */
const together = {
  ...memory,
  strings: "a4 - | a4 - | bb4 - | g4 - | a4 - | d5 - | d5 c5 | c5 -",
  clarinet: "f4 - | f4 - | f4 - | e4 - | f4 - | f4 - | f4 e4 | f4 -",
};

/**
 * Ends on C7, which leads back to the F of `together`.
 */
const home = {
  ...evening,
  chords: "Bb | C | Am | Dm | Gm | C | F | C7",
  clarinet: `d5 - - c5 bb4 - f4 - | e4 - g4 - c5 - - - | c5 - - b4 a4 - e4 - | f4 - a4 - d5 - - - |
    bb4 - - a4 g4 - d4 - | e4 - g4 - bb4 - - - | a4 - - g4 f4 - c4 - | e4 - g4 - bb4 - c5 -`,
  strings: "f5 - | e5 - | e5 - | d5 - | d5 - | c5 - | c5 - | bb4 -",
};

export const finale = music("audio/music/levels/music1.mp3", {
  tempo: 96,
  band: {
    ...musicBox,
    clarinet: { instrument: "Clarinet", level: 0.7, side: -0.2, hall: 0.5, vibrato: 0.3 },
    strings: { instrument: "Strings Slow", early: 0.12, level: 0.4, side: 0.2, hall: 0.6 },
    guitar: { instrument: "Nylon String Guitar", level: 0.5, side: -0.3, lowest: "c3", hall: 0.4 },
    bass: { instrument: "Acoustic Bass", level: 0.45, lowest: "f2", hall: 0.1 },
  },
  sections: [{ ...evening, chords: "F | C | F | C" }, memory, home, together],
});
