import { kit } from "../music/kit.ts";
import { playOnce } from "../music/perform.ts";
import { crowd, type Mouth, SHUT, type Word } from "./crowd.ts";
import { effect } from "./effect.ts";
import { evened } from "./loudness.ts";
import { breath, filter, glide, mix, noise, room, strike, tone } from "./synth.ts";

const AH: Mouth = [850, 1300, 2600, 1];
const EH: Mouth = [620, 1850, 2600, 1];
const EE: Mouth = [330, 2300, 3000, 0.8];
const ER: Mouth = [450, 1250, 1700, 0.7];
const NN: Mouth = [280, 1500, 2500, 0.35];
const SS: Mouth = [300, 1700, 2600, 0, 1];
const TT: Mouth = [400, 1800, 2700, 0, 0.8];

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

/** Everybody shouts a word, and the band has a few notes to it. */
async function cheer(word: keyof typeof WORDS, lines: { brass: string; bells?: string; clap?: string }) {
  const length = WORDS[word].at(-1)?.[0] ?? 0;
  const top = (seconds: number) => 255 + 120 * Math.sin(Math.min(1, seconds / length) * Math.PI * 0.8);
  const music = await playOnce({ tempo: 176, band, sections: [{ chords: "C | C", ...lines }] });
  return mix([
    [0, 0.55, evened(room(crowd(WORDS[word], length, top), 0.35, 0.3))],
    [0, 1, evened(music)],
  ]);
}

/** Each comes with a blast, and leaves it the first moment. */
export const cheers = [
  effect("audio/sounds/nice.mp3", { loudness: -20 }, () =>
    cheer("nice", { brass: ". e4+g4' g4+c5! - - . . . | .", bells: ". g5 c6 e6 g6 - . . | ." }),
  ),
  effect("audio/sounds/great.mp3", { loudness: -20 }, () =>
    cheer("great", { brass: ". f4+a4' f4+a4' g4+c5! - - . . | .", bells: ". a5 c6 f6 e6 - . . | ." }),
  ),
];

/** The boost starts, as it does every few seconds: somebody whistles after the kart, and the flame catches. */
export const ohyeah = effect("audio/sounds/ohyeah.mp3", { loudness: -23 }, () => {
  const whistle = (length: number, from: number, to: number) =>
    tone(length, (seconds) => from + (to - from) * (seconds / length) ** 1.6, breath(length, 0.02, 0.07));
  const flame = filter(noise(0.4, 17, breath(0.4, 0.05, 0.34)), "around", glide(300, 1700, 0.35));
  return room(
    mix([
      [0, 0.5, whistle(0.11, 880, 1320)],
      [0.13, 0.6, whistle(0.26, 1050, 2000)],
      [0, 0.9, flame],
      [0, 0.5, tone(0.3, glide(80, 210, 0.2), strike(0.3, 0.01))],
    ]),
    0.25,
    0.25,
  );
});
