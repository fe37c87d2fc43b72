import { mistake } from "../../tools/assets/mistake.ts";

/**
 * Music is written in lines of text, one for each player. "|" divides a line into bars, and the words of a bar share its
 * time evenly: "c5 d5 e5 -" is three quarters of which the last is held. A line that is shorter than its section starts
 * again.
 *
 * | word          | means                                                                                  |
 * | ------------- | -------------------------------------------------------------------------------------- |
 * | c4 f#5 bb3    | this note; c4+e4 are two at once                                                       |
 * | 1 3 5 8       | this step of the chord, in the player's own octave; 8 is the root above the fifth      |
 * | x             | the whole chord; for a drum, a beat                                                    |
 * | - and .       | the last one is held; silence                                                          |
 * | ! ? '         | behind a word: loud, soft, short                                                       |
 * | *3            | the bar before it three times over: "x . x . *3"                                       |
 *
 * Chords have lines too: "C | Am F | G7".
 */
export type Line = string;

export interface Word {
  readonly text: string;
  /** In bars from the start of the section. */
  readonly start: number;
  readonly length: number;
  /** How many words share the bar. */
  readonly grid: number;
}

export interface Chord {
  readonly name: string;
  readonly root: number;
  readonly bass: number;
  /** The notes of the chord, in semitones above its root. */
  readonly tones: readonly number[];
}

const LETTERS: Readonly<Record<string, number>> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };
const SIGNS: Readonly<Record<string, number>> = { "": 0, "#": 1, b: -1 };

const KINDS: Readonly<Record<string, readonly number[]>> = {
  "": [0, 4, 7],
  m: [0, 3, 7],
  "5": [0, 7],
  "6": [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  "7": [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  add9: [0, 2, 4, 7],
  "9": [0, 2, 4, 7, 10],
  sus2: [0, 2, 7],
  sus4: [0, 5, 7],
  "7sus4": [0, 5, 7, 10],
  dim: [0, 3, 6],
  dim7: [0, 3, 6, 9],
  m7b5: [0, 3, 6, 10],
  aug: [0, 4, 8],
};

function readBars(line: Line): string[][] {
  return line.split("|").flatMap((text) => {
    const words = text.trim().split(/\s+/);
    const times = /^\*(\d+)$/.exec(words.at(-1) ?? "")?.[1];
    if (times === undefined) return [words];
    return Array.from({ length: Number(times) }, () => words.slice(0, -1));
  });
}

export const countBars = (line: Line) => readBars(line).length;

/** Reads the words of a line and repeats it to fill this many bars. A held part belongs to the word before it. */
export function readLine(line: Line, bars: number): Word[] {
  const own = readBars(line);
  if (bars % own.length !== 0) mistake(`It has ${own.length} bars, which don't fill the section's ${bars}.`);
  const words: Word[] = [];
  for (let bar = 0; bar < bars; bar++) {
    const texts = own[bar % own.length] ?? [];
    texts.forEach((text, place) => {
      const last = words.at(-1);
      const length = 1 / texts.length;
      if (text !== "-") words.push({ text, start: bar + place * length, length, grid: texts.length });
      else if (last) words[words.length - 1] = { ...last, length: last.length + length };
    });
  }
  return words.filter(({ text }) => text !== ".");
}

/** Returns the number of a note: 60 is c4. */
export function readNote(text: string): number {
  const [, letter = "", sign = "", octave = ""] = /^([a-g])([#b]?)(\d)$/.exec(text) ?? [];
  const step = LETTERS[letter];
  if (step === undefined) return mistake(`"${text}" is no note: write c4, f#5 or bb3.`);
  return 12 * (Number(octave) + 1) + step + (SIGNS[sign] ?? 0);
}

export function readChord(name: string): Chord {
  const [, root = "", kind = "", bass = root] = /^([A-G][#b]?)([^/]*)(?:\/([A-G][#b]?))?$/.exec(name) ?? [];
  const tones = KINDS[kind];
  if (!tones || root === "") return mistake(`"${name}" is no chord: write C, F#m7 or G/B.`);
  const pitch = (text: string) => readNote(`${text.toLowerCase()}4`) % 12;
  return { name, root: pitch(root), bass: pitch(bass), tones };
}
