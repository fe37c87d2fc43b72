import type { Line } from "./notation.ts";

/** Somebody in the band. */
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
  /** Sounds so many octaves above what is written. */
  readonly octave?: number;
  /** Seconds that bow or breath need: the player begins so much before the beat. */
  readonly early?: number;
  /** How much long notes tremble, from 0 to 1. */
  readonly vibrato?: number;
  /** Chords and their steps are played within the octave above this note. */
  readonly lowest?: string;
  /** The part of each note that sounds. */
  readonly held?: number;
  /** Seconds between the notes of a chord that is strummed. */
  readonly strum?: number;
}

/** What everybody plays for some bars; who has no line is silent. The chords tell how many bars. */
export type Section<Name extends string> = { readonly chords: Line } & { readonly [name in Name]?: Line };

export interface Tune<Name extends string = string> {
  /** Quarters a minute. */
  readonly tempo: number;
  /** Quarters in a bar. */
  readonly beats?: number;
  /** Where the second eighth of a quarter comes: 0.5 is straight, 0.67 is jazz. */
  readonly swing?: number;
  /** How much of the bite is taken out, from 0 to 1: electric guitars have too much of it. */
  readonly mellow?: number;
  readonly band: { readonly [name in Name]: Player };
  readonly sections: readonly Section<NoInfer<Name>>[];
  /** Semitones by which each section is lifted, if any is. A lifted last section has to lead back to the first key. */
  readonly lifts?: readonly number[];
}
