/*
 * Builds the menu's easygoing tune on one strolling rhythm that every section spreads. The whistle
 * has the main melody, the accordion a slower middle part, and then whistle and marimba talk to
 * each other. The main melody comes back at the end with bells and accordion added, before music
 * closes the loop. Lines added after a spread replace the ones of the same name, so the spread has
 * to come first.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// A morning on the way to the track: somebody whistles, a ukulele strolls along.

const stroll = {
  ukulele: "x . x x? . x x x?",
  bass: "1 - - . 5 - 8 . | 1 - - . 5 - 3 .",
  kick: "x . . . x . . .",
  stick: ". . x . . . x .",
  shaker: "x? x x? x x? x x? x",
};

/**
 * F and G share bar 7, and the whistle splits with them: a5 g5 f5 e5 on F, then d5 b4 on G.
 */
const song = {
  ...stroll,
  chords: "C | Am | F | G | C | Em | F G | C",
  whistle: `e5 - g5 e5 - d5 c5 - | a4 - c5 - e5 - - - | f5 - a5 f5 - e5 d5 - | b4 - d5 - g5 - - . |
    e5 - g5 e5 - d5 c5 - | b4 - e5 - g5 - - - | a5 g5 f5 e5 d5 - b4 - | c5 - - - . . d5 -`,
};

/**
 * The accordion's last bar starts with two holds, which lengthen the g5 of bar 7 from eight
 * eighths to ten. The bells rise and fall across that long note.
 */
const dream = {
  ...stroll,
  chords: "F | G | Em | Am | Dm | G | C | G",
  accordion: `a5 - - g5 - - f5 - | g5 - - f5 - - d5 - | e5 - - d5 - - b4 - | c5 - - - e5 - - - |
    f5 - - e5 - - d5 - | b4 - d5 - f5 - a5 - | g5 - - - - - - - | - - . . . . . .`,
  strings: "c5 - | b4 - | b4 - | a4 - | a4 - | d5 - | e5 - | d5 -",
  bells: ". | . | . | . | . | . | . . g5 - c6 - e6 - | d6 - b5 - g5 - . .",
};

/**
 * The marimba and claps answer the whistle in bars 2, 4 and 6. Its f#4 belongs to D7; bar 7 has
 * Dm7 instead, so the whistle sings f5 there. The clap line's last bar leads back to the song.
 */
const chat = {
  ...stroll,
  chords: "Am | D7 | G | C | Am | D7 | Dm7 | G7",
  whistle: `e5' e5' . c5 - a4 . . | . | d5' d5' . b4 - g4 . . | . |
    e5' e5' . c5 - a4 . . | . | f5 - e5 - d5 - c5 - | b4 - d5 - f5 - g5 -`,
  marimba: `. | f#4! f#4! . a4! - d5! . . | . | e4! e4! . g4! - c5! . . |
    . | f#4! f#4! . a4! - d5! . . | . | .`,
  clap: ". | . . x . . . x . | . | . . x . . . x . | . | . . x . . . x . | . | x . x . x x x .",
};

/**
 * A swing of 0.58 makes the two eighths of a beat about 0.30 and 0.22 seconds long. In the final
 * section the bells wait for the even bars, and the accordion changes its note with the chords, a4
 * g4 over F and G.
 */
export const menuMusic = music("audio/music/menuMusic.mp3", {
  tempo: 116,
  swing: 0.58,
  band: {
    ...kit("Brush", 0.74),
    whistle: {
      instrument: "Whistle",
      octave: 1,
      level: 0.5,
      side: 0.1,
      hall: 0.5,
      early: 0.03,
      vibrato: 0.2,
    },
    accordion: { instrument: "Accordion", level: 1, side: -0.2, hall: 0.4 },
    strings: { instrument: "Strings Slow", early: 0.12, level: 0.3, side: 0.2, hall: 0.5 },
    bells: { instrument: "Celesta", level: 0.9, side: 0.35, hall: 0.5 },
    marimba: { instrument: "Marimba", level: 0.85, side: -0.35, hall: 0.4 },
    ukulele: { instrument: "Ukulele", level: 0.27, side: 0.3, lowest: "c4", held: 0.7, strum: 0.011 },
    bass: { instrument: "Acoustic Bass", level: 0.5, lowest: "e2", hall: 0.1 },
  },
  sections: [
    {
      ...stroll,
      chords: "C | F | C | G",
      bells: "c6 - g5 - e5 - g5 - | a5 - f5 - c5 - . . | c6 - g5 - e5 - g5 - | b5 - g5 - d5 - . .",
    },
    song,
    dream,
    chat,
    {
      ...song,
      bells: ". | . . . . . . e6 - | . | . . . . . . d6 - | . | . . . . . . b5 - | . | . . e6 - g6 - c7 -",
      accordion: "g4 - | e4 - | a4 - | g4 - | g4 - | g4 - | a4 g4 | e4 -",
    },
  ],
});
