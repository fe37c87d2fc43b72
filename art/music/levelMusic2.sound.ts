/*
 * Makes a country dance in G from one reel, which fiddle and mandolin play together, and two
 * sections in between, led by harmonica and solo banjo. `train` gives all sections their bass,
 * strummed chords and drums. The reel returns with different last bars, which `barn` takes as
 * arguments.
 */
import { kit } from "./kit.ts";
import { music } from "./music.ts";

// A fiddle and a banjo race each other round the barn.

const train = {
  bass: "1 - 5 - | 1 - 5 -",
  strum: ". x' . x'",
  kick: "x . x .",
  snare: "x? x? x x? x? x? x x?",
};

/**
 * Seven bars, as `barn` adds the eighth. Its chords are likewise complete only with `lastChords`.
 */
const reel = `g4 a4 b4 d5 - b4 d5 - | e5 - g5 e5 - d5 c5 - | b4 - d5 b4 - a4 g4 - | a4 - - f#4 a4 - - - |
    g4 a4 b4 d5 - b4 d5 - | e5 - g5 e5 - g5 a5 - | g5 - d5 b4 a4 - f#4 -`;

const barn = (lastChords: string, lastBar: string) => ({
  ...train,
  chords: `G | C | G | D | G | C | G D | ${lastChords}`,
  fiddle: `${reel} | ${lastBar}`,
  mandolin: `${reel} | ${lastBar}`,
  banjo: "1 5 8 5 3 5 8 5",
});

const race = barn("G", "g4 - - - . d4 e4 f#4");

const field = {
  ...train,
  chords: "Em | C | G | D | Em | C | A7 | D7",
  harmonica: `b4 - - g4 - - b4 - | c5 - - b4 - - g4 - | b4 - - - d5 - - - | a4 - - - - - . . |
    g5 - - e5 - - g5 - | a5 - - g5 - - e5 - | c#5 - e5 - a5 - g5 - | f#5 - - - d5 - c5 -`,
  banjo: "1 5 8 5 3 5 8 5",
};

/**
 * The accompanying banjo is silent here, because `solo` has the tune on the same instrument. The
 * fiddle plays two notes at once on the second and fourth beat, together with the claps.
 */
const hoedown = {
  ...train,
  chords: "G | G | C | C | G | D | G D | G",
  solo: `g4 b4 d5 g5 e5 d5 b4 d5 | g4 a4 b4 d5 b4 a4 g4 - | c5 e5 g5 e5 c5 d5 e5 - | a4 c5 e5 c5 g4 a4 c5 - |
    b4 d5 g5 d5 b4 a4 g4 - | a4 d5 f#5 d5 a4 f#4 a4 - | g4 b4 d5 b4 a4 f#4 e4 f#4 | g4 - b4 - g4 - . .`,
  fiddle:
    ". . d5+b4' . . . d5+b4' . *2 | . . e5+c5' . . . e5+c5' . *2 | . . d5+b4' . . . d5+b4' . | . . f#5+d5' . . . f#5+d5' . | . . d5+b4' . . . f#5+d5' . | . . d5+b4' . g5+b4! - . .",
  clap: ". x . x",
};

/**
 * The last section sounds 2 semitones higher. Its C7 becomes D7 and leads back to G, and c4 d4 e4
 * becomes d4 e4 f#4, the upbeat of `race`.
 */
export const levelMusic2 = music("audio/music/levelMusic2.mp3", {
  tempo: 140,
  swing: 0.54,
  band: {
    ...kit("Brush", 0.66),
    fiddle: { instrument: "Fiddle", level: 1, side: 0.15, hall: 0.35, early: 0.06, vibrato: 0.4 },
    mandolin: { instrument: "Mandolin", level: 0.7, side: 0.05, hall: 0.25 },
    harmonica: { instrument: "Harmonica", level: 0.8, side: -0.1, hall: 0.4, vibrato: 0.7 },
    banjo: { instrument: "Banjo", level: 0.34, side: -0.35, lowest: "g3", hall: 0.2 },
    solo: { instrument: "Banjo", level: 0.72, side: -0.15, hall: 0.25 },
    strum: { instrument: "Steel String Guitar", level: 0.4, side: 0.4, lowest: "d4", strum: 0.01, hall: 0.2 },
    bass: { instrument: "Acoustic Bass", level: 0.44, lowest: "d2", hall: 0.08 },
  },
  sections: [
    { ...train, chords: "G | G | C | D", banjo: "1 5 8 5 3 5 8 5" },
    race,
    field,
    { ...race, harmonica: "b4? - | c5? - | b4? - | a4? - | b4? - | c5? - | b4? a4? | b4? -" },
    hoedown,
    { ...barn("G C7", "g4 - - - . c4 d4 e4"), clap: hoedown.clap },
  ],
  lifts: [0, 0, 0, 0, 0, 2],
});
