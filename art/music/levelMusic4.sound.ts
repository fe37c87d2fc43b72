/*
 * Builds the fourth level's tune, mostly on one galloping rhythm. The gallop is spread under the
 * whistle tune and the trumpet tune, while noon drops it for a slower bass and a snare that builds
 * up. Canyon is an overlay that turns the whistle section into a fuller one, used twice.
 * Everything is joined in the section list and passed to music as one loop.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// A long ride through red rocks: hooves, a lonely whistle, and trumpets behind the last hill.

const gallop = {
  bass: "1 . 1 1 . 1 5 .",
  twang: "1 . 8 5 . 8 5 .",
  kick: "x . . . x . . .",
  lowBlock: "x . x? x x . x? x",
  snare: ". . . . x . . . | . . . . x . x? x?",
  tambourine: ". . x? . . . x? .",
};

/**
 * In bar 7 two chords share the bar, so Gm carries bb5 a5 g5 and A carries a5 e5. The last a4 c#5
 * lead back to the opening d5.
 */
const rider = {
  ...gallop,
  chords: "Dm | C | Bb | A | Dm | C | Gm A | Dm",
  whistle: `d5 - - e5 f5 - a5 - | g5 - - e5 c5 - - - | d5 - - c5 d5 - f5 - | e5 - c#5 - e5 - - - |
    d5 - - e5 f5 - a5 - | g5 - - a5 c6 - - - | bb5 - a5 g5 a5 - e5 - | d5 - - - . . a4 c#5`,
};

/**
 * Holds no chords and works only on top of rider. The choir's bar 7 splits into g4 e4 because
 * rider changes from Gm to A there.
 */
const canyon = {
  choir: "a4 - | g4 - | f4 - | e4 - | a4 - | g4 - | g4 e4 | f4 -",
  trumpet: `. | . . . . e5' e5' g5 - | . | . . . . a4' a4' c#5 - | . | . . . . e5' e5' g5 - | . | . . d5' d5' f5! - a5! -`,
};

/**
 * The crash line is one hit and then a silent bar seven times over: eight bars in all, so it
 * sounds once per section.
 */
const trumpets = {
  ...gallop,
  chords: "F | C | Gm | Dm | Bb | F | A | A7",
  trumpet: `c5 - f5 - a5 - - g5 | g5 - e5 - c5 - - - | bb4 - d5 - g5 - - f5 | f5 - d5 - a4 - - - |
    d5 - - - f5 - - - | a5 - - - f5 - - - | e5 - - f5 e5 - d5 - | c#5 - - - e5 - - -`,
  choir: "a4 - | g4 - | g4 - | f4 - | f4 - | a4 - | a4 - | g4 -",
  crash: "x . . . | . *7",
};

/**
 * Without the gallop, twang and tambourine rest. The snare's six plain bars and two rolling ones
 * must stay eight together; the roll grows from soft to loud over A and A7, which pull back to the
 * Dm of the next section.
 */
const noon = {
  chords: "Dm | Dm | Gm | Gm | Dm | Dm | A | A7",
  guitar: `d4 - f4 - a4 - g4 f4 | e4 - f4 - d4 - - - | g4 - bb4 - d5 - c5 bb4 | a4 - bb4 - g4 - - - |
    d4 - f4 - a4 - g4 f4 | e4 - f4 - d4 - a4 - | c#5 - - bb4 a4 - g4 - | e4 - g4 - c#5 - e5 -`,
  bass: "1 - - - . . 5 -",
  kick: "x . . . . . x .",
  snare: ". . . . x . . . *6 | . . x? x? x? x? x x | x x x x x! x! x! x!",
  lowBlock: "x . x? x x . x? x",
  choir: "a4 - | a4 - | bb4 - | g4 - | a4 - | a4 - | e4 - | g4 -",
};

/**
 * The choir's cues come 0.12 seconds early, where an eighth lasts about 0.19. Vibrato sets in
 * after 0.28 seconds, so single eighths of whistle and trumpet stay straight.
 */
export const levelMusic4 = music("audio/music/levelMusic4.mp3", {
  tempo: 156,
  band: {
    ...kit("Room", 0.68),
    whistle: { instrument: "Ocarina", level: 0.5, side: 0.05, hall: 0.75, vibrato: 0.8 },
    trumpet: { instrument: "Trumpet", level: 0.6, side: 0.25, hall: 0.55, vibrato: 0.7 },
    twang: { instrument: "Clean Guitar", level: 0.5, side: -0.3, lowest: "d3", hall: 0.5 },
    guitar: { instrument: "Clean Guitar", level: 0.85, side: -0.15, hall: 0.6 },
    choir: { instrument: "Choir Aahs", early: 0.12, level: 0.5, side: -0.1, hall: 0.6 },
    bass: { instrument: "Picked Bass", level: 0.6, lowest: "e2", hall: 0.05 },
  },
  sections: [
    { ...gallop, chords: "Dm | Dm | Dm | A" },
    rider,
    { ...rider, ...canyon },
    trumpets,
    noon,
    { ...rider, ...canyon },
  ],
});
