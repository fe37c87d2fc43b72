/*
 * Builds the sixth level's tune from a sleigh rhythm, a celesta melody and two contrasting
 * sections. The melody is stored without its last bar so that one ending can repeat it and another
 * can close the loop. Later sections reuse earlier lines by reference or by spread, so a changed
 * note is heard wherever the line is shared. The section list fixes the order and music renders
 * it.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// Downhill over fresh snow, with bells on everything that can carry one.

const sleigh = {
  bass: "1 . 5 . | 1 . 3 5",
  plucked: ". x' . x'",
  kick: "x . x . *7 | x . x x",
  snare: ". x . x *7 | . . x . x x x! x!",
  sleighBells: "x x? x x? x x? x x?",
};

/**
 * Seven bars; slope and lastRun each add the eighth.
 */
const run = `d5 - g5 - b5 a5 g5 - | e5 - g5 - b5 - - - | c6 - b5 a5 g5 - e5 - | f#5 - a5 - d5 - - - |
    d5 - g5 - b5 a5 g5 - | b5 - a5 g5 e5 - - - | c5 e5 g5 e5 d5 - f#5 -`;

const slope = {
  ...sleigh,
  chords: "G | Em | C | D | G | Em | C D | G",
  bells: `${run} | g5 - - - . . b4 c5`,
};

/**
 * The flute doubles the bells by taking the finished line from slope, ending included.
 */
const withFlute = {
  ...slope,
  flute: slope.bells,
  horn: "b4 - | b4 - | c5 - | a4 - | b4 - | g4 - | g4 a4 | b4 -",
};

/**
 * Ends on g4 bb4, both notes of C7, because homeward closes with that chord; the b4 c5 of slope
 * would rub against it.
 */
const lastRun = `${run} | g5 - - - . . g4 bb4`;

/**
 * Repeats the harmony of slope except for the C7 in the last half bar, where the horn also falls
 * from b4 to bb4.
 */
const homeward = {
  ...sleigh,
  chords: "G | Em | C | D | G | Em | C D | G C7",
  bells: lastRun,
  flute: lastRun,
  horn: "b4 - | b4 - | c5 - | a4 - | b4 - | g4 - | g4 a4 | b4 bb4",
};

/**
 * The bells strike on the fourth quarter of bars 1 to 6, rest in bar 7, then climb b5 d6 f6
 * through G7 to lead into the next section.
 */
const valley = {
  ...sleigh,
  chords: "C | D | Bm | Em | Am | D | G | G7",
  strings: `e5 - g5 - | f#5 - d5 - | d5 - f#5 - | e5 - b4 - | c5 e5 a5 - | a5 f#5 d5 - | b4 d5 g5 - | f5 - d5 -`,
  horn: "g4 - | a4 - | f#4 - | g4 - | a4 - | a4 - | g4 - | b4 -",
  bells:
    ". . . . . . g6 - | . . . . . . f#6 - | . . . . . . f#6 - | . . . . . . e6 - | . . . . . . e6 - | . . . . . . d6 - | . | . . b5 - d6 - f6 -",
};

/**
 * Leaves out sleigh, so bass, snare and sleigh bells rest. The bells enter in bars 4 and 8, where
 * the bassoon's phrases come to an end.
 */
const tiptoe = {
  chords: "Em | Am | B7 | Em | C | Am | D | D7",
  bassoon: `e3' . g3' . b3' . g3' . | a3' . c4' . e4' . c4' . | b3' . a3' . f#3' . d#3' . | e3' . g3' . e3 - . . |
    c4' . b3' . a3' . g3' . | a3' . c4' . e4' . c4' . | d4' . c4' . b3' . a3' . | f#3' . a3' . d4 - . .`,
  plucked: ". x' . x'",
  bells: ". | . | . | . . . . b5' b5' e6 - | . | . | . | . . d5 e5 f#5 g5 a5 c6",
  stick: ". x . x *6 | x . x . x . x . | x x x x x x x! x!",
  kick: "x . . .",
  triangle: "x . . .",
};

/**
 * Three players share the bassoon's line; changing it there changes all three.
 */
const sneaking = { ...tiptoe, cellos: tiptoe.bassoon, clarinet: tiptoe.bassoon };

/**
 * The opening has four bars, which the eight-bar kick and snare of sleigh cannot fill, so it
 * brings its own: three plain snare bars and a roll. The last section is lifted by two semitones,
 * which turns its closing C7 into D7 and leads back to the opening G.
 */
export const levelMusic6 = music("audio/music/levelMusic6.mp3", {
  tempo: 168,
  band: {
    ...kit("Room", 0.58),
    bells: { instrument: "Celesta", octave: 1, level: 1, side: 0.15, hall: 0.45 },
    flute: { instrument: "Flute", level: 0.5, side: -0.15, hall: 0.45, vibrato: 0.5 },
    strings: { instrument: "Strings Fast", early: 0.05, level: 0.92, side: -0.1, hall: 0.5 },
    horn: { instrument: "French Horns", early: 0.12, level: 0.3, side: 0.3, hall: 0.5 },
    bassoon: { instrument: "Bassoon", level: 1, side: -0.2, hall: 0.35 },
    clarinet: { instrument: "Clarinet", octave: 1, level: 0.75, side: 0.2, hall: 0.35 },
    cellos: { instrument: "Celli Pizzicato", level: 1, side: 0.1, hall: 0.4 },
    plucked: { instrument: "Strings Pizzicato", level: 0.42, side: -0.35, lowest: "b3", hall: 0.35 },
    bass: { instrument: "Acoustic Bass", level: 0.4, lowest: "d2", hall: 0.1 },
  },
  sections: [
    { ...sleigh, chords: "G | Em | C | D", kick: "x . x .", snare: ". x . x *3 | x x x x x x x! x!" },
    slope,
    withFlute,
    valley,
    withFlute,
    sneaking,
    homeward,
  ],
  lifts: [0, 0, 0, 0, 0, 0, 2],
});
