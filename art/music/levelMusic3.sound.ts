/*
 * Builds the third level's tune from plain objects that give each player a line of text. The
 * rhythm in carnival is spread into river and clearing, birds is laid over river when that section
 * returns, and ruins starts afresh with its own drums. The section list puts them in order and
 * hands them to music, which renders a loop, so the end must lead back into the opening. A line
 * may be shorter than its section, but its bar count has to divide the section's.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// Wood, steel and skin under big leaves, with a flute far off in the mist.

const carnival = {
  bass: "1 - - 5 - - 8 - | 1 - - 5 - - 3 -",
  kick: "x . . . x . . .",
  stick: ". . . x . . x . | . . . x . x . .",
  shaker: "x x? x? x x? x? x x?",
  conga: ". . x? . . . x x?",
  lowConga: "x? . . . . x . .",
};

/**
 * Eight bars, so the one-bar and two-bar lines from carnival go round eight or four times. The
 * marimba's closing a4 bb4 climbs to the c5 that opens this tune again in the next section.
 */
const river = {
  ...carnival,
  chords: "F | Bb | C7 | F | F | Bb | C | F",
  marimba: `c5 - c5 d5 - c5 a4 - | bb4 - - f4 - - - - | bb4 - bb4 c5 - bb4 g4 - | a4 - - c5 - - - - |
    c5 - c5 d5 - f5 d5 - | d5 - c5 bb4 - - - - | c5 - e5 - g5 - e5 - | f5 - - - . . a4 bb4`,
  ukulele: ". x . x . x . x",
};

/**
 * Has no chords of its own and must be spread over river. The flute waits in the odd bars and
 * enters in the even ones.
 */
const birds = {
  flute: `. | . . . f5 - g5 a5 - | . | . . . . g5 a5 c6 - | . | . . . d5 - f5 bb5 - | . | . . a5 - c6 - f6 -`,
};

const clearing = {
  ...carnival,
  chords: "Dm | Am | Bb | F | Gm | Dm | C7sus4 | C7",
  steel: `f5 - - e5 d5 - - - | c5 - - - a4 - - - | d5 - - c5 bb4 - - - | a4 - - - c5 - - - |
    bb4 - d5 - g5 - - - | f5 - - e5 d5 - - - | c5 - d5 - f5 - g5 - | bb5 - g5 - e5 - . .`,
  marimba: "1? . 5? 3? . 5? 3? .",
};

/**
 * Does not spread carnival, so the stick falls silent here. The marimba's first bar is written
 * once and played four times; with four more bars that makes the eight the chords ask for.
 */
const ruins = {
  chords: "Dm | Dm | Dm | Dm | Bb | C | Dm | C",
  flute: `a5 - - g5 f5 - d5 - | f5 - g5 - a5 - - - | c6 - - a5 g5 - f5 - | g5 - f5 - d5 - - - |
    d5 - f5 - bb5 - - a5 | g5 - e5 - c5 - e5 - | f5 - - e5 d5 - a4 - | g4 - c5 - e5 - g5 -`,
  marimba: `d4? . a3? d4? . a3? c4? . *4 | d4? . bb3? d4? . bb3? f4? . | e4? . c4? e4? . c4? g3? . |
    d4? . a3? d4? . a3? c4? . | c4 . g3 c4 . g3 bb3 .`,
  bass: "1 . . 1 . . 8 .",
  kick: "x . . x . . x .",
  conga: "x? x . x? x? . x x",
  lowConga: ". . x . . x . . *7 | x . x x x x x! x!",
  bongo: ". x? . x? . x? x? .",
  shaker: "x x? x? x x? x? x x?",
};

/**
 * The sections add up to 44 bars, 176 quarters, which last about 78 seconds at this tempo.
 * Marimba, ukulele and bass need a lowest note because they have lines in chord steps or x; flute
 * and steel spell out their pitches.
 */
export const levelMusic3 = music("audio/music/levelMusic3.mp3", {
  tempo: 136,
  band: {
    ...kit("Jazz", 0.6),
    marimba: { instrument: "Marimba", level: 1, side: -0.15, lowest: "f4", hall: 0.35 },
    flute: { instrument: "Pan Flute", level: 0.58, side: 0.3, hall: 0.65, vibrato: 0.7 },
    steel: { instrument: "Steel Drums", level: 1, side: 0.15, hall: 0.45 },
    ukulele: {
      instrument: "Nylon String Guitar",
      level: 0.3,
      side: 0.4,
      lowest: "a3",
      held: 0.5,
      strum: 0.01,
    },
    bass: { instrument: "Fingered Bass", level: 0.4, lowest: "f2", hall: 0.05 },
  },
  sections: [
    { ...carnival, chords: "F | Bb | C | C7", marimba: "1 3 5 3 8 5 3 5" },
    river,
    { ...river, ...birds },
    clearing,
    ruins,
    { ...river, ...birds },
  ],
});
