/*
 * Builds the eighth level's rock tune over a low guitar riff and steady bass. The riff runs under
 * two alternating lead melodies, then stops for a wide last section with bells and organ. Lines
 * written in note names stay put when chords change, while those in chord steps follow them, and
 * both kinds are used here. The finished list of sections goes to music as one loop.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// Full speed along the rim of a volcano: low strings smoulder, and above them somebody plays the hero.

const smoulder = {
  riff: "e2 e2 e3 e2 e2 d3 e2 g2 | e2 e2 e3 e2 e2 b2 a2 g2",
  bass: "1 1 1 1 1 1 1 1",
  kick: "x . . x x . . . | x . . x x . x .",
  snare: ". . x . . . x .",
  hat: "x x? x x? x x? x x?",
};

/**
 * The riff is spelled out for eight bars because it has to move to c3 and d3 in bars 5 and 6; the
 * inherited one would stay on e2. It breaks off in bar 8 to leave room for the lead's b4 d5, which
 * rise to the e5 of hero.
 */
const rim = {
  ...smoulder,
  chords: "Em | Em | Em | Em | C | D | Em | Em",
  riff: `e2 e2 e3 e2 e2 d3 e2 g2 | e2 e2 e3 e2 e2 b2 a2 g2 | e2 e2 e3 e2 e2 d3 e2 g2 | e2 e2 e3 e2 e2 b2 a2 g2 |
    c3 c3 c3 c3 c3 c3 e3 c3 | d3 d3 d3 d3 d3 d3 f#3 d3 | e2 e2 e3 e2 e2 d3 e2 g2 | e2 e2 e3 e2 b2 - . .`,
  lead: `. . . . e4 g4 a4 - | b4 - - a4 g4 - e4 - | . . . . e4 g4 a4 - | d5 - - b4 a4 - b4 - |
    c5 - - b4 g4 - c5 - | d5 - - c5 a4 - d5 - | e5 - - - - - - - | . . . . b4 - d5 -`,
};

/**
 * Here the riff is in steps, so it follows the chords. From e2 upwards, Em gives e2 for 1 and e3
 * for 8, but on C both are c3, since the fifth, g2, lies below. The crash line has four bars and
 * so hits in bars 1 and 5.
 */
const hero = {
  ...smoulder,
  chords: "Em | C | G | D | Em | C | D | B7",
  riff: "1 1 8 1 1 5 8 5",
  wall: "x - - - x - x -",
  lead: `e5 - - f#5 g5 - b5 - | g5 - - f#5 e5 - - - | d5 - - e5 d5 - b4 - | a4 - - - d5 - f#5 - |
    e5 - - f#5 g5 - b5 - | c6 - - b5 g5 - e5 - | f#5 - - g5 a5 - f#5 - | b5 - - - d#5 - f#5 -`,
  organ: "x -",
  crash: "x . . . | . | . | . ",
  snare: ". . x . . . x . *7 | . . x . x x x! x!",
};

/**
 * Riff, wall and hat have no lines here and rest, which leaves the space to long lead notes. The
 * snare roll fills the eighth bar before the loop starts over.
 */
const crater = {
  chords: "C | D | Em | G | C | D | Em | Bm",
  lead: "e5 - - - g5 - - - | f#5 - - - a5 - - - | b5 - - - - - a5 g5 | d5 - - - - - - - | e5 - - - g5 - - - | a5 - - - f#5 - d5 - | e5 - - - - - - - | d5 - f#5 - b5 - a5 -",
  organ: "x -",
  bells: "1 5 8 5 3 5 8 5",
  bass: "1 - - - - - 5 -",
  kick: "x . . . . . . x",
  snare: ". . . . x . . . *7 | x x x x x! x! x! x!",
  ride: "x . x . x . x .",
};

/**
 * Riff and wall use the same instrument but sit on channels of their own, panned to 42 and 86 of
 * 127. Mellow takes away 0.4 of the band around 2600 Hz, where the distorted guitars would tire
 * the ear.
 */
export const levelMusic8 = music("audio/music/levelMusic8.mp3", {
  tempo: 168,
  mellow: 0.4,
  band: {
    ...kit("Power", 0.62),
    lead: { instrument: "Overdrive Guitar", level: 1, side: 0.1, hall: 0.45, vibrato: 1 },
    riff: { instrument: "Distortion Guitar", level: 0.56, side: -0.35, lowest: "e2", held: 0.8, hall: 0.1 },
    wall: { instrument: "Distortion Guitar", level: 0.27, side: 0.35, lowest: "e3", held: 0.8, hall: 0.1 },
    organ: { instrument: "Rock Organ", level: 0.22, side: 0.35, lowest: "g3", hall: 0.3 },
    bells: { instrument: "Celesta", level: 0.42, side: -0.2, lowest: "e4", hall: 0.5 },
    bass: { instrument: "Picked Bass", level: 0.4, lowest: "e2", hall: 0.03 },
  },
  sections: [{ ...smoulder, chords: "Em | Em | Em | Em" }, rim, hero, rim, hero, crater],
});
