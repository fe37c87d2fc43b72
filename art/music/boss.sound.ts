/*
 * Puts together a fast march in C minor from patterns that several sections share. `springs` is
 * the common ground of drums, tuba and plucked strings. Sections spread it and add chords and
 * tunes, and a later key replaces an earlier one of the same name. A new line needs a player of
 * that name in the band, or it has nobody to play it.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";
import { musicBox, wound } from "./musicBox.ts";

// Something big has been wound up: a march of brass and springs, and the lands' call in minor.

const springs = {
  tuba: "1 . 1 5 . 5 8 5",
  plucked: "x' x' . x' x' . x' .",
  kick: "x . . x x . . .",
  snare: ". . x x? . x? x . *7 | x x x x x! x! x! x!",
  hat: "x x? x x? x x? x x?",
};

const call = "g4 c5 d5 eb5 - d5 c5 d5";

const march = {
  ...springs,
  chords: "Cm | Cm | Ab | G | Cm | Cm | Ab G | Cm",
  brass: `${call} | eb5 - g5 - eb5 - c5 - | c5 - eb5 - ab5 - - - | g5 - f5 - d5 - b4 - |
    ${call} | eb5 - g5 - c6 - - - | ab5 - g5 eb5 d5 - b4 - | c5 - - - . . . .`,
  crash: "x . . . | . *7",
};

/**
 * Answers the brass in the even bars. The notes are picked for the chords of `march`, for example
 * b5 and d6 over the G of bar 4, so both have to change together.
 */
const alarm = {
  piccolo:
    ". | . . . . g5' c6' g5 - | . | . . . . b5' d6' b5 - | . | . . . . c6' eb6' c6 - | . | . . c6' g5' eb5! - . .",
};

const unwound = {
  ...springs,
  chords: "Fm | Cm | Fm | G | Fm | Cm | D7 | G7",
  strings: `c5 - ab5 - f5 - c5 - | eb5 - - - g5 - - - | f5 - ab5 - c6 - ab5 - | g5 - - - b4 - d5 - |
    c5 - ab5 - f5 - c5 - | eb5 - g5 - c6 - - - | a5 - f#5 - d5 - c5 - | b4 - d5 - f5 - g5 -`,
  brass: "x - - - x' . x' . ",
  plucked: "1 8 5 8 3 8 5 8",
};

/**
 * `springs` is left out on purpose of contrast: kick and hat are silent, and two blocks tick in
 * turn. Tuba, snare and strings come back towards the end and build up to the march.
 */
const ticking = {
  chords: "Cm | Fm | G | Cm | Cm | Fm | G | G7",
  ...wound(
    "g5 . c6 . eb6 . c6 . | ab5 . c6 . f5 . c5 . | g5 . b5 . d6 . b5 . | c6 . g5 . eb5 . . . | g5 . c6 . eb6 . c6 . | ab5 . c6 . f6 . c6 . | d6 . b5 . g5 . d5 . | f5 f5 f5 f5 g5 g5 g5 g5",
  ),
  block: "x . x . x . x .",
  lowBlock: ". x . x . x . x",
  tuba: "1 . . . | . *5 | 1 . 1 . | 1 1 1 1",
  snare: ". *6 | x? x? x? x? x? x? x? x? | x x x x x! x! x! x!",
  strings: ". *4 | c5 - | c5 - | d5 - | f5 -",
};

/**
 * `lowest` matters to the brass only where it plays chords, as in `unwound`. In the march its
 * notes are written out.
 */
export const boss = music("audio/music/bossMusic1.mp3", {
  tempo: 156,
  band: {
    ...kit("Power", 0.6),
    brass: { instrument: "Brass Section", level: 0.62, side: -0.1, lowest: "c4", hall: 0.35 },
    strings: { instrument: "Strings Fast", early: 0.05, level: 0.8, side: 0.2, hall: 0.45 },
    piccolo: { instrument: "Piccolo", octave: 1, early: 0.02, level: 0.27, side: 0.35, hall: 0.4 },
    ...musicBox,
    plucked: { instrument: "Strings Pizzicato", level: 0.42, side: 0.3, lowest: "g3", hall: 0.3 },
    tuba: { instrument: "Tuba", level: 0.5, lowest: "c2", held: 0.7, hall: 0.1 },
  },
  sections: [
    { ...springs, chords: "Cm | Cm | Cm | G", snare: ". | . | x? x? x? x? x x x x | x x x x x! x! x! x!" },
    march,
    { ...march, ...alarm },
    unwound,
    ticking,
    { ...march, ...alarm, strings: "c5 - | eb5 - | c5 - | b4 - | c5 - | eb5 - | c5 d5 | eb5 -" },
  ],
});
