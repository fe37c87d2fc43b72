import type { Line } from "./notation.ts";

/** A musician in the band: an instrument, and how it is played. */
export interface Player {
  /** An instrument by its name in the sound bank, such as "Marimba". */
  readonly instrument: string;
  /** The number of a drum in its kit, for players of drums. */
  readonly drum?: number;
  /** How loud, from 0 to 1. */
  readonly level: number;
  /** From -1 on the left to 1 on the right. */
  readonly side?: number;
  /** How much of the hall is heard, from 0 to 1. */
  readonly hall?: number;
  /** How many octaves higher than written this player sounds. */
  readonly octave?: number;
  /** Seconds that a bow or a breath takes to build up a note. The player starts that much before the beat. */
  readonly early?: number;
  /** Strength of the vibrato on long notes, from 0 to 1. */
  readonly vibrato?: number;
  /** Lowest note of the octave in which this player plays chords and their steps. */
  readonly lowest?: string;
  /** The share of each note's length that sounds. */
  readonly held?: number;
  /** Seconds between the notes of a chord that is strummed. */
  readonly strum?: number;
}

/** What each player plays for some bars. A player without a line is silent. The chords set the number of bars. */
export type Section<Name extends string> = { readonly chords: Line } & { readonly [name in Name]?: Line };

export interface Tune<Name extends string = string> {
  /** Quarter notes a minute. */
  readonly tempo: number;
  /** Quarter notes in a bar. */
  readonly beats?: number;
  /** Where in a quarter note its second eighth begins: 0.5 is straight, 0.67 is jazz. */
  readonly swing?: number;
  /** How much of the harsh treble is taken out, from 0 to 1. Electric guitars have too much of it. */
  readonly mellow?: number;
  readonly band: { readonly [name in Name]: Player };
  readonly sections: readonly Section<NoInfer<Name>>[];
  /** Semitones by which each section is raised. If the last one is raised, it has to lead back to the first key. */
  readonly lifts?: readonly number[];
}
