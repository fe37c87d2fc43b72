/*
 * Builds the seventh level's tune on a polka beat of tuba, guitar and drums. The accordion carries
 * the main melody, hands it to the calliope for a brighter middle part, and takes it back in a
 * last section with a driving rhythm of its own. A piccolo overlay varies the main melody when it
 * returns. The list of sections is rendered by music as a loop that runs from E7 back to Am.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// The last round of the funfair: an accordion that has had too much sugar, and a tuba that tries to keep up.

const polka = {
  tuba: "1 . 5 .",
  guitar: ". x' . x'",
  kick: "x . x .",
  snare: ". x . x *7 | x x x x x! x! x! x!",
  hat: "x x? x x? x x? x x?",
};

/**
 * The closing e4 g#4 lead up to the a4 that starts the tune again.
 */
const carousel = {
  ...polka,
  chords: "Am | E7 | E7 | Am | Dm | Am | E7 | Am",
  accordion: `a4 c5 e5 - c5 - e5 - | g#5 - e5 - d5 - - - | b4 d5 e5 - d5 - b4 - | c5 - e5 - a5 - - - |
    f5 - d5 f5 a5 - f5 - | e5 - c5 e5 a5 - e5 - | g#5 - f5 e5 d5 - b4 - | a4 - - - . . e4 g#4`,
};

/**
 * Needs the chords of carousel beneath it. The piccolo plays in even bars, and in the last it
 * stops before the accordion's e4 g#4.
 */
const mirrors = {
  piccolo: `. | . . . . e5' f5' e5 - | . | . . . . a5' b5' c6 - | . | . . . . c6' b5' a5 - | . | . . e5' g#5' a5! - . .`,
};

/**
 * The accordion turns to short chords while the calliope has the tune. In bar 8 the calliope moves
 * from g5 to g#5 exactly where G gives way to E7, so both lines must change together.
 */
const lights = {
  ...polka,
  chords: "C | G | G7 | C | F | C | D7 | G E7",
  calliope: `e5 - - g5 c6 - g5 - | b5 - - a5 g5 - d5 - | f5 - - g5 b5 - g5 - | e5 - - - g5 - - - |
    a5 - - g5 f5 - a5 - | g5 - - e5 c5 - e5 - | f#5 - a5 - c6 - a5 - | b5 - g5 - g#5 - b5 -`,
  accordion: "x' . . x' . . x' .",
};

/**
 * Polka is not spread here, so every line is its own. The crash line has two bars, which puts a
 * hit on bars 1, 3, 5 and 7.
 */
const ghostTrain = {
  chords: "Am | F | Dm | E | Am | F | Bb | E7",
  guitar: "x x' x' x x' x' x x'",
  tuba: "1 1 1 1 1 1 1 1",
  accordion: `a5 - - - e5 - - - | f5 - - - c5 - - - | d5 - - e5 f5 - a5 - | g#5 - - - e5 - - - |
    a5 - - - c6 - - - | a5 - - g5 f5 - c5 - | d5 - f5 - bb5 - a5 - | g#5 - b5 - e5 - - -`,
  kick: "x . x . . x x . ",
  snare: ". . x . . . x . *7 | x . x . x x x! x!",
  crash: "x . . . | .",
  hat: "x x x x x x x x",
};

/**
 * Four bars and five times eight make 44, or 66 seconds at this tempo. The opening replaces the
 * snare of polka, because eight bars cannot fill four.
 */
export const levelMusic7 = music("audio/music/levelMusic7.mp3", {
  tempo: 160,
  band: {
    ...kit("Power", 0.58),
    accordion: { instrument: "Accordion", level: 1, side: -0.1, lowest: "e4", hall: 0.3 },
    calliope: { instrument: "Calliope Lead", level: 0.8, side: 0.15, hall: 0.4 },
    piccolo: { instrument: "Piccolo", octave: 1, early: 0.02, level: 0.27, side: 0.35, hall: 0.4 },
    guitar: { instrument: "Overdrive Guitar", level: 0.3, side: -0.35, lowest: "e3", held: 0.8, hall: 0.1 },
    tuba: { instrument: "Tuba", level: 0.38, side: 0.05, lowest: "e2", held: 0.7, hall: 0.1 },
  },
  sections: [
    { ...polka, chords: "Am | E7 | Am | E7", snare: ". x . x *3 | x x x x x! x! x! x!" },
    carousel,
    { ...carousel, ...mirrors },
    lights,
    { ...carousel, ...mirrors },
    ghostTrain,
  ],
});
