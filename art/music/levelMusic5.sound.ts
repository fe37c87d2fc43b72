/*
 * Builds the fifth level's swing tune over a rhythm shared by all its sections. Bass, clarinet and
 * trumpet phrases are kept as text of seven bars, and whoever uses them adds an eighth bar that
 * suits what follows. That is how the same tune can go round again or turn towards the end of the
 * loop. Spreads lay the trumpet over the main section, and the list at the end sets the order.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// Lanterns over the water, and a small band that swings on the quay.

const walk = {
  ride: "x . x x? x . x x?",
  hat: ". x . x",
  kick: "x? . x? .",
  stick: ". . . x? . . . .",
  vibes: "x' . . x' . . . . | . . x' . . x' . .",
};

/**
 * Seven bars, one short on purpose: used alone it would not fill an eight-bar section and would
 * stop the build.
 */
const steps = `bb2 d3 f3 g3 | g2 b2 d3 b2 | c3 eb3 g3 eb3 | f3 eb3 c3 a2 |
  bb2 d3 f3 g3 | g3 f3 d3 b2 | c3 eb3 f3 a2`;

const air = `f5 - d5 f5 - d5 bb4 - | b4 - d5 - f5 - - - | eb5 - c5 eb5 - c5 g4 - | a4 - c5 - eb5 - - - |
  f5 - d5 f5 - g5 f5 - | f5 - d5 - b4 - g4 - | c5 eb5 g5 eb5 c5 - a4 -`;

/**
 * The added bar prepares a repeat: the bass ends on a2, just under bb2, and the clarinet climbs c5
 * d5 eb5 to its first f5.
 */
const quay = {
  ...walk,
  chords: "Bb6 | G7 | Cm7 | F7 | Bb6 | G7 | Cm7 F7 | Bb6",
  bass: `${steps} | bb2 f2 bb2 a2`,
  clarinet: `${air} | bb4 - - - . c5 d5 eb5`,
};

/**
 * The loud notes are the thirds of their chords, b4 over G7 and a4 over F7, so they depend on the
 * chord order in quay.
 */
const horns = ". | . . . . . g4' b4! - | . | . . . . . f4' a4! - | . | . . . . . g4' b4! - | .";

const ships = { trumpet: `${horns} | . . f4' bb4' d5! - . .` };

/**
 * Two clarinet runs fill the gaps: one under bar 3, one in bar 8, where the trumpet stops. The
 * last climbs through F7 and leads to the Bb6 that comes next.
 */
const lanterns = {
  ...walk,
  chords: "Eb | Ebm6 | Bb | G7 | C7 | C7 | F7 | F7",
  bass: `eb3 g3 bb3 g3 | eb3 gb3 bb3 c3 | bb2 d3 f3 d3 | g2 b2 d3 f3 |
    c3 e3 g3 e3 | c3 bb2 g2 e2 | f2 a2 c3 eb3 | f3 eb3 c3 a2`,
  trumpet: `g5 - - - eb5 - - - | gb5 - - - eb5 - - - | f5 - - - d5 - bb4 - | b4 - - - d5 - - - |
    e5 - - - g5 - - - | bb5 - - - g5 - e5 - | f5 - eb5 - c5 - a4 - | c5 - - - - . . .`,
  clarinet: ". | . | . . . . . f4 bb4 d5 | . | . | . | . | . . f4 a4 c5 eb5 f5 a5",
};

/**
 * Brass plays whole chords, so it follows any change to the chords line. Bar 8 has one hit on Cm7
 * and three on F7.
 */
const shout = {
  ...walk,
  chords: "Bb7 | Eb7 | Bb7 | G7 | Cm7 | F7 | Bb6 G7 | Cm7 F7",
  bass: `bb2 d3 f3 ab3 | eb3 g3 bb3 g3 | bb3 ab3 f3 d3 | g2 b2 d3 f3 |
    c3 eb3 g3 bb3 | a3 f3 eb3 c3 | bb2 d3 g2 b2 | c3 g3 f3 a2`,
  brass: `x! . . x' . . x - | . . . . x' . x' . | x! . . x' . . x - | . . x' . x! - . . |
    x! . . x' . . x - | . . . . x' . x' . | x! - . . x! - . . | x! - . . x' x' x! .`,
  clarinet: `. | . . bb4 c5 eb5 - g5 - | . | . . . . . b4 d5 f5 | . | . . a4 c5 eb5 - c5 - | . | .`,
  snare: ". . x . . . x . *7 | . . x . x x x! .",
  crash: "x . . . | . *7",
};

/**
 * Swing puts the second eighth at 0.64 of the beat, giving about 0.21 and 0.12 seconds. The last
 * section ends on Eb7 with db5, its seventh, in place of the d5 in ships. Lifted by two semitones
 * that chord becomes F7, which leads back to the Bb6 at the start. Lifts has one entry per
 * section, so keep both lists equally long.
 */
export const levelMusic5 = music("audio/music/levelMusic5.mp3", {
  tempo: 184,
  swing: 0.64,
  band: {
    ...kit("Jazz", 0.82),
    clarinet: { instrument: "Clarinet", level: 0.74, side: -0.1, hall: 0.35, vibrato: 0.6 },
    trumpet: { instrument: "Harmon Mute Trumpet", level: 0.5, side: 0.2, hall: 0.4, vibrato: 0.8 },
    brass: { instrument: "Brass Section", level: 0.44, side: 0.1, lowest: "d4", hall: 0.35 },
    vibes: { instrument: "Vibraphone", level: 0.26, side: 0.4, lowest: "d4", hall: 0.4 },
    bass: { instrument: "Acoustic Bass", level: 0.44, hall: 0.08 },
  },
  sections: [
    {
      ...walk,
      chords: "Bb6 | G7 | Cm7 | F7",
      bass: "bb2 d3 f3 g3 | g2 b2 d3 b2 | c3 eb3 g3 eb3 | f3 eb3 c3 a2",
    },
    quay,
    { ...quay, ...ships },
    lanterns,
    { ...quay, ...ships },
    shout,
    {
      ...walk,
      chords: "Bb6 | G7 | Cm7 | F7 | Bb6 | G7 | Cm7 F7 | Bb6 Eb7",
      bass: `${steps} | bb2 f2 eb2 g2`,
      clarinet: `${air} | bb4 - - - . bb4 c5 db5`,
      trumpet: `${horns} | . . f4' bb4' db5! - . .`,
    },
  ],
  lifts: [0, 0, 0, 0, 0, 0, 2],
});
