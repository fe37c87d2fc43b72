import { explain, mistake } from "../../tools/assets/mistake.ts";
import { clamp } from "../paint/maths.ts";
import { type Chord, countBars, readChord, readLine, readNote, type Word } from "./notation.ts";
import type { Player, Section, Tune } from "./Tune.ts";

/** One note of the finished score; times are in quarters. */
interface Note {
  readonly player: string;
  readonly start: number;
  readonly length: number;
  readonly key: number;
  /** From 0 to 1. */
  readonly strength: number;
}

/** The widest leap within a phrase, in semitones. People can't sing along with wider ones. */
const WIDEST_LEAP = 12;

const FOURTH = 5;

const STEPS: Readonly<Record<string, readonly number[]>> = {
  "1": [0],
  "2": [2],
  "3": [4, 3, 5, 2],
  "4": [5],
  "5": [7, 6, 8],
  "6": [9],
  "7": [11, 10, 9],
  // The root above the fifth, wherever the fifth lies. A whole octave above the root could be too high to play.
  "8": [7],
};

/** Returns a pitch as a note in the octave above the player's lowest note. */
function place(pitch: number, { lowest = "c3" }: Player): number {
  const low = readNote(lowest);
  return low + ((((pitch - low) % 12) + 12) % 12);
}

function keysOf(text: string, chord: Chord, player: Player): number[] {
  if (player.drum !== undefined)
    return text === "x" ? [player.drum] : mistake(`"${text}" is no beat: write x.`);
  if (text === "x") return chord.tones.map((tone) => place(chord.root + tone, player)).sort((a, b) => a - b);
  const steps = STEPS[text];
  if (!steps) return text.split("+").map(readNote);
  if (text === "1") return [place(chord.bass, player)];
  const tone = steps.find((step) => chord.tones.includes(step)) ?? steps[0] ?? 0;
  return [place(chord.root + tone, player) + (text === "8" ? FOURTH : 0)];
}

/** Moves an eighth after the beat by the swing. Triplets stay where they are. */
function swung(quarters: number, grid: number, swing: number): number {
  if (grid % 3 === 0) return quarters;
  const beat = Math.floor(quarters + 1e-6);
  const part = quarters - beat;
  return beat + (part < 0.5 ? part * 2 * swing : swing + (part - 0.5) * 2 * (1 - swing));
}

/**
 * Stops the build if a long note on a strong beat lies a semitone beside a note of the chord, because that hurts the
 * ear. It may if the tune moves on by a step.
 */
function checkClash(word: Word, next: Word | undefined, key: number, chord: Chord, beats: number) {
  const isStrong = Number.isInteger(word.start * 2) && word.length * beats >= 1;
  const pitch = (key - chord.root + 120) % 12;
  if (!isStrong || chord.tones.includes(pitch)) return;
  const rubs = chord.tones.some((tone) => (tone + 1) % 12 === pitch || (pitch === 0 && tone === 11));
  const follower = next && /^[a-g][#b]?\d/.exec(next.text)?.[0];
  const resolves = follower !== undefined && Math.abs(readNote(follower) - key) <= 2;
  if (rubs && !resolves)
    mistake(`"${word.text}" in bar ${Math.floor(word.start) + 1} clashes with ${chord.name}.`);
}

function writePart(
  name: string,
  player: Player,
  section: Section<string>,
  tune: Tune,
  chords: readonly Word[],
): Note[] {
  const { beats = 4, swing = 0.5 } = tune;
  const words = readLine(section[name] ?? ".", countBars(section.chords));
  let last: { readonly key: number; readonly end: number } | null = null;
  return words.flatMap((word, index) => {
    const [, text = "", marks = ""] = /^(.*?)([!?']*)$/.exec(word.text) ?? [];
    const chordWord = chords.findLast(({ start }) => start <= word.start + 1e-6);
    const chord = readChord(chordWord?.text ?? "C");
    const keys = keysOf(text, chord, player);
    const top = keys.at(-1) ?? 0;
    if (/^[a-g]/.test(text)) {
      const where = `bar ${Math.floor(word.start) + 1}`;
      const leap = last && word.start - last.end < 0.01 ? Math.abs(top - last.key) : 0;
      if (leap > WIDEST_LEAP)
        mistake(`In ${where}, "${text}" leaps over ${leap} semitones: is its octave right?`);
      checkClash(word, words[index + 1], top, chord, beats);
      last = { key: top, end: word.start + word.length };
    }
    const start = swung(word.start * beats, word.grid, swing);
    const end = swung((word.start + word.length) * beats, word.grid, swing);
    const held = marks.includes("'") ? 0.45 : (player.held ?? 0.92);
    const onBeat = Number.isInteger(word.start * beats) ? 0.04 : -0.04;
    // Higher notes are played a little louder, as singers do.
    const rise = player.drum === undefined ? clamp((top - 72) * 0.006, -0.08, 0.08) : 0;
    const strength =
      0.72 + rise + onBeat + (marks.includes("!") ? 0.2 : 0) - (marks.includes("?") ? 0.28 : 0);
    return keys.map((key, i) => ({
      player: name,
      start: start + ((player.strum ?? 0) * i * tune.tempo) / 60,
      length: (end - start) * held,
      key: key + 12 * (player.octave ?? 0),
      strength,
    }));
  });
}

/** Writes out all notes of a tune, and counts the quarter notes it lasts. */
export function writeScore(tune: Tune): { readonly notes: readonly Note[]; readonly length: number } {
  const notes: Note[] = [];
  let length = 0;
  tune.sections.forEach((section, number) => {
    const bars = countBars(section.chords);
    const chords = readLine(section.chords, bars);
    for (const [name, player] of Object.entries(tune.band)) {
      if (section[name] === undefined) continue;
      try {
        const part = writePart(name, player, section, tune, chords);
        const lift = player.drum === undefined ? (tune.lifts?.[number] ?? 0) : 0;
        notes.push(...part.map((note) => ({ ...note, start: note.start + length, key: note.key + lift })));
      } catch (error) {
        mistake(`Section ${number + 1}, ${name}: ${explain(error)}`);
      }
    }
    length += bars * (tune.beats ?? 4);
  });
  return { notes, length };
}
