/*
 * Builds two shouted words with a few notes from a band, and the sound of a boost. For a cheer, a
 * table of timed mouth shapes drives the crowd while the band plays its own line, and both are
 * mixed from the same start. The boost is layered from noise and tones.
 */
import { evened } from "../loudness.ts";
import { kit } from "../music/kit.ts";
import { playOnce } from "../music/perform.ts";
import { breath, drive, filter, glide, mix, noise, room, strike, tone } from "../synth.ts";
import { crowd, type Mouth, SHUT, type Word } from "./crowd.ts";
import { effect } from "./effect.ts";

const AH: Mouth = [850, 1300, 2600, 1];
const EH: Mouth = [620, 1850, 2600, 1];
const EE: Mouth = [330, 2300, 3000, 0.8];
const ER: Mouth = [450, 1250, 1700, 0.7];
const NN: Mouth = [280, 1500, 2500, 0.35];
/**
 * The voice is 0 here and in TT, so these two consist of hissing air alone.
 */
const SS: Mouth = [300, 1700, 2600, 0, 1];
const TT: Mouth = [400, 1800, 2700, 0, 0.8];

/**
 * The mouth glides between entries, so a shape that should hold is listed twice. In "great", SHUT
 * at 0.4 and 0.45 keeps a short silence before the T, which would otherwise fade in from 0.4. The
 * last entry's time is the length of the word.
 */
const WORDS = {
  nice: [
    [0, NN],
    [0.07, NN],
    [0.12, AH],
    [0.26, AH],
    [0.4, EE],
    [0.45, SS],
    [0.56, SS],
    [0.62, SHUT],
  ],
  great: [
    [0, TT],
    [0.03, ER],
    [0.08, ER],
    [0.15, EH],
    [0.32, EE],
    [0.4, SHUT],
    [0.45, SHUT],
    [0.46, TT],
    [0.52, SHUT],
  ],
} satisfies Record<string, Word>;

const band = {
  ...kit("Room", 0.7),
  brass: { instrument: "Brass Section", level: 0.7, lowest: "e4", hall: 0.3 },
  bells: { instrument: "Glockenspiel", level: 0.5, hall: 0.3 },
};

/** A crowd shouts a word, and the band adds a few notes. */
async function cheer(word: keyof typeof WORDS, lines: { brass: string; bells?: string; clap?: string }) {
  const length = WORDS[word].at(-1)?.[0] ?? 0;
  // The pitch climbs from 255 to 375 at 0.625 of the word, then sinks to about 326 at its end. For
  // "nice", which lasts 0.62 seconds, the top comes at about 0.39.
  const top = (seconds: number) => 255 + 120 * Math.sin(Math.min(1, seconds / length) * Math.PI * 0.8);
  const music = await playOnce({ tempo: 176, band, sections: [{ chords: "C | C", ...lines }] });
  return mix([
    [0, 0.55, evened(room(crowd(WORDS[word], length, top), 0.35, 0.3))],
    [0, 1, evened(music)],
  ]);
}

/** An explosion comes with each cheer, so the first moment is left to it. */
export const cheers = [
  effect("audio/sounds/nice.mp3", { loudness: -20 }, () =>
    cheer("nice", { brass: ". e4+g4' g4+c5! - - . . . | .", bells: ". g5 c6 e6 g6 - . . | ." }),
  ),
  effect("audio/sounds/great.mp3", { loudness: -20 }, () =>
    cheer("great", { brass: ". f4+a4' f4+a4' g4+c5! - - . . | .", bells: ". a5 c6 f6 e6 - . . | ." }),
  ),
];

/** A boost starts: the flame catches with a thud, and roars away whistling. Players hear it every few seconds. */
export const ohyeah = effect("audio/sounds/ohyeah.mp3", { loudness: -22 }, () => {
  const spark = filter(noise(0.05, 16, strike(0.05)), "around", 1400);
  const thud = drive(tone(0.25, glide(320, 90, 0.09), strike(0.22)), 2.5);
  const flame = filter(noise(0.55, 17, breath(0.55, 0.04, 0.48)), "around", glide(300, 1400, 0.6), {
    sharpness: 1.6,
  });
  // It enters at 0.04 and lasts 0.45 seconds, so it is over before the flame, which lasts 0.55.
  const whistle = tone(0.45, glide(520, 1568, 0.8), breath(0.45, 0.08, 0.3));
  return room(
    mix([
      [0, 1.6, spark],
      [0, 1.1, thud],
      [0, 2.2, flame],
      [0.04, 0.36, whistle],
    ]),
    0.25,
    0.25,
  );
});
