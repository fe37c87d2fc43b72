/*
 * Builds a ride in D minor out of a galloping rhythm and a few tunes. The whistle has the main
 * tune, the guitar answers it, and the trumpet leads the section between. Sections are objects
 * spread into one another, so a change to `gallop` reaches all of them except `shade`, which has
 * its own quiet lines.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// Noon, red rock, and a tin soldier at each end of the road.

const gallop = {
  riff: "1 . 1 1 1 . 5 1",
  bass: "1 - - 1 5 - - 5",
  kick: "x . . x x . . x",
  stick: ". . x . . . x . *7 | . . x . x x x x!",
  shaker: "x x? x? x x x? x? x",
};

const call = "a4 d5 e5 f5 - - e5 d5";

/**
 * The fifth bar is written out instead of using `call`, because it ends differently: g5 a5 climbs
 * to the c6 of the next bar. In bar 7 the c#5 falls on the second half, where the chord is A7.
 */
const noon = {
  ...gallop,
  chords: "Dm | Dm | C | Dm | Dm | F | C A7 | Dm",
  whistle: `${call} | a5 - - - - - - - | g5 - e5 - c5 - e5 - | d5 - - - - - . . |
    a4 d5 e5 f5 - - g5 a5 | c6 - - - a5 - - - | g5 - e5 - c#5 - e5 - | d5 - - - - - . .`,
};

/**
 * The guitar plays while the whistle holds long notes, as in bars 2 and 4. Bar 8 starts earlier,
 * on the third eighth.
 */
const echo = {
  twang:
    ". | . . . . a4' d5' a4 - | . | . . . . . . f4' e4' | . | . . . . c5' f5' c5 - | . | . . a4' f4' d4! - . .",
};

const ride = {
  ...gallop,
  chords: "Bb | F | C | Dm | Bb | F | Gm | A7",
  trumpet: `d5 - - f5 bb5 - - - | a5 - - f5 c5 - - - | e5 - - g5 c6 - - - | a5 - - f5 d5 - - - |
    d5 - - f5 bb5 - a5 g5 | a5 - - f5 c5 - f5 - | g5 - bb5 - d5 - g5 - | e5 - - - a4 - c#5 -`,
  strings: "f4 - | f4 - | g4 - | f4 - | f4 - | f4 - | g4 - | g4 -",
};

/**
 * Without `gallop` there is no kick, stick or riff here. The two bars of A7 at the end lead back
 * to the D minor of `noon`.
 */
const shade = {
  chords: "Dm | Bb | F | C | Dm | Bb | A7 | A7",
  twang: `d4 - f4 - a4 - - - | f4 - bb4 - d5 - - - | c5 - a4 - f4 - - - | e4 - g4 - c5 - - - |
    d5 - a4 - f4 - - - | d4 - f4 - bb4 - - - | a4 - - - g4 - e4 - | a4 a4 a4 a4 g4 g4 e4 c#4`,
  bass: "1 - - - | 1 - 5 -",
  strings: "a4 - | bb4 - | a4 - | g4 - | a4 - | bb4 - | a4 - | a4 -",
  whistle: ". | . | . | . . . . e5 g5 c6 - | a5 - - - - - . . | . | . | .",
  triangle: "x . . . | .",
  shaker: ". . x? . *6 | x? x? x x *2",
};

export const canyonFlight = music("audio/music/levels/canyon.mp3", {
  tempo: 136,
  mellow: 0.3,
  band: {
    ...kit("Room", 0.6),
    whistle: {
      instrument: "Whistle",
      octave: 1,
      early: 0.03,
      level: 0.5,
      side: 0.1,
      hall: 0.7,
      vibrato: 0.3,
    },
    trumpet: { instrument: "Trumpet", level: 0.6, side: -0.15, hall: 0.5, vibrato: 0.4 },
    twang: { instrument: "Clean Guitar", level: 0.95, side: 0.3, hall: 0.75 },
    strings: { instrument: "Strings Slow", early: 0.12, level: 0.36, side: 0.15, hall: 0.5 },
    riff: { instrument: "Palm Muted Guitar", level: 0.5, side: -0.35, lowest: "a2", hall: 0.2 },
    bass: { instrument: "Fingered Bass", level: 0.45, lowest: "d2", hall: 0.05 },
  },
  sections: [
    { ...gallop, chords: "Dm | Dm | Dm | Dm", stick: ". | . | . . x . . . x . | . . x . x x x x!" },
    noon,
    { ...noon, ...echo },
    ride,
    shade,
    { ...noon, ...echo, trumpet: ". | . | . | . | f5 - | a5 - | g5 e5 | f5 -" },
  ],
});
