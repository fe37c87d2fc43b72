/*
 * Arranges a quick tune in G, in which banjo, bass and drums keep one pattern going under changing
 * leaders. The fiddle leads `hay`, the harmonica leads `porch`, and `dance` uses both. `barn` is
 * spread into all sections, so a change to it is heard throughout.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// Low over the hay: a banjo runs after the propeller, and the hens complain.

const barn = {
  banjo: "1 3 5 8 3 5 8 3 | 1 5 3 8 5 3 8 5",
  bass: "1 . 5 . | 1 . 5 3",
  kick: "x . x .",
  stick: ". x . x *7 | . x x x? x x x x!",
  tambourine: ". x? . x?",
};

const call = "d5 g5 a5 b5 - a5 g5 a5";

const hay = {
  ...barn,
  chords: "G | G | C | G | G | Em | A7 D | G",
  fiddle: `${call} | b5 - d6 - b5 - g5 - | e5 g5 a5 g5 e5 - g5 - | d5 - - - b4 - d5 - |
    ${call} | b5 - g5 - e5 - - - | c#5 e5 g5 e5 d5 - f#5 - | g5 - - - . . . .`,
};

/**
 * Short cackles in the even bars, made of notes from the chords of `hay`: e5 over Em in bar 6, b5
 * and g5 over G in bar 8.
 */
const hens = {
  clarinet:
    ". | . . . . . . d5' d5' | . | . . . . g5' g5' b5' . | . | . . . . . . e5' e5' | . | . . b5' b5' g5! - . .",
};

const porch = {
  ...barn,
  chords: "C | G | D | G | C | G | A7 | D7",
  harmonica: `e5 - - g5 c6 - - g5 | d5 - - g5 b5 - - - | a5 - - f#5 d5 - f#5 - | g5 - b5 - d5 - . . |
    e5 - - g5 c6 - - a5 | b5 - - g5 d5 - g5 - | a5 - g5 - e5 - c#5 - | d5 - f#5 - a5 - c6 -`,
  guitar: ". x' . x'",
};

/**
 * The fiddle repeats a figure of four notes for seven bars while the harmonica holds long ones. In
 * the last bar the harmonica rests and the claps double, and D7 leads back to G.
 */
const dance = {
  ...barn,
  chords: "Em | C | G | D | Em | C | D | D7",
  fiddle: `e5 g5 b5 g5 e5 g5 b5 g5 | e5 g5 c6 g5 e5 g5 c6 g5 | d5 g5 b5 g5 d5 g5 b5 g5 | d5 f#5 a5 f#5 d5 f#5 a5 f#5 |
    e5 g5 b5 g5 e5 g5 b5 g5 | e5 g5 c6 g5 e5 g5 c6 g5 | f#5 a5 d6 a5 f#5 a5 d6 a5 | c6 - a5 - f#5 - d5 -`,
  harmonica: "b4 - | c5 - | b4 - | a4 - | b4 - | c5 - | a4 - | .",
  clap: ". x . x *7 | x x x x",
  guitar: "x' x' x' x'",
};

/**
 * In the fifth section the harmonica plays a4 twice in bar 7, as that note belongs to both A7 and
 * D.
 */
export const farmFlight = music("audio/music/levels/farm.mp3", {
  tempo: 152,
  band: {
    ...kit("Brush", 0.6),
    fiddle: { instrument: "Fiddle", level: 1, side: 0.1, hall: 0.3, early: 0.02, vibrato: 0.4 },
    harmonica: { instrument: "Harmonica", level: 0.78, side: -0.2, hall: 0.4, vibrato: 0.5 },
    clarinet: { instrument: "Clarinet", level: 0.5, side: 0.35, hall: 0.3 },
    banjo: { instrument: "Banjo", level: 0.5, side: -0.3, lowest: "g3", hall: 0.2 },
    guitar: {
      instrument: "Steel String Guitar",
      level: 0.3,
      side: 0.35,
      lowest: "b3",
      held: 0.5,
      strum: 0.01,
    },
    bass: { instrument: "Acoustic Bass", level: 0.5, lowest: "d2", hall: 0.06 },
  },
  sections: [
    { ...barn, chords: "G | G | C | D", stick: ". | . | . x . x | . x x x? x x x x!" },
    hay,
    { ...hay, ...hens },
    porch,
    { ...hay, ...hens, harmonica: "b4 - | b4 - | c5 - | b4 - | b4 - | b4 - | a4 a4 | b4 -" },
    dance,
  ],
});
