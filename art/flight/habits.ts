import type { BoneTracks } from "../workshop.ts";

/** Seconds of a round, after which all parts of a machine stand as they did. */
export const ROUND = 1.2;

/** What a part does all the time, for so many rounds. */
export type Habit = (rounds: number) => BoneTracks;

type Beat = readonly [number, number];

/** Keys at equal distances, `count` in each round, back to the first one in the end. */
const beats = (rounds: number, count: number, at: (beat: number) => Beat) =>
  Array.from({ length: rounds * count + 1 }, (_, i) => [(i / count) * ROUND, ...at(i % count)] as const);

const turns = (rounds: number, count: number, at: (beat: number) => number) =>
  beats(rounds, count, (beat) => [at(beat), 0]).map(([time, turn]) => [time, turn] as const);

/** The wave of a swing that is written down eight times a round; `late` is a share of the round. */
const wave = (beat: number, late: number) => Math.sin((beat / 8 - late) * 2 * Math.PI);

/** Whole turns a round. */
export const spinning =
  (times = 3): Habit =>
  (rounds) => ({
    rotate: [
      [0, 0],
      [rounds * ROUND, rounds * times * 360, "linear"],
    ],
  });

/** A key turns by growing thin and wide again. */
export const winding: Habit = (rounds) => ({
  scale: beats(rounds, 8, (beat) => [[1, 0.72, 0.14, 0.72][beat % 4] ?? 1, 1]),
});

/** Wings that one can hardly see. */
export const fluttering: Habit = (rounds) => ({
  scale: beats(rounds, 16, (beat) => [1, beat % 2 ? 0.35 : 1]),
});

export const swaying =
  (degrees: number, late = 0): Habit =>
  (rounds) => ({ rotate: turns(rounds, 8, (beat) => degrees * wave(beat, late)) });

/** Up and down, or from side to side. */
export const drifting =
  (x: number, y: number, late = 0): Habit =>
  (rounds) => ({ move: beats(rounds, 8, (beat) => [x * wave(beat, late), y * wave(beat, late)]) });

/** Round and round without turning itself. */
export const circling =
  (x: number, y: number): Habit =>
  (rounds) => ({ move: beats(rounds, 8, (beat) => [x * wave(beat, 0), y * wave(beat, 0.25)]) });

/** It swells and sinks together: wide when it is low. */
export const breathing =
  (share: number, late = 0): Habit =>
  (rounds) => ({
    scale: beats(rounds, 8, (beat) => [1 + share * wave(beat, late), 1 - share * wave(beat, late)]),
  });

export const trembling =
  (reach: number): Habit =>
  (rounds) => ({ move: beats(rounds, 12, (beat) => [beat % 2 ? reach : -reach, 0]) });

export const flickering: Habit = (rounds) => ({
  scale: beats(rounds, 8, (beat) => [beat % 2 ? 0.86 : 1, beat % 2 ? 0.74 : 1.1]),
});

/** It leaps and lands, so many times a round. */
export const hopping =
  (height: number, times = 2): Habit =>
  (rounds) => ({
    move: beats(rounds, times * 4, (beat) => [0, -height * ([0, 0.8, 1, 0.8][beat % 4] ?? 0)]),
  });

/** Down it comes, and slowly up again: a stick on its drum, a claw on its prey. */
export const striking =
  (degrees: number, late = 0): Habit =>
  (rounds) => ({
    rotate: turns(rounds, 8, (beat) => {
      const now = (beat + late * 8) % 4;
      return degrees * ([1, 0, 0.55, 0.85][now] ?? 0);
    }),
  });

/** Several habits at once, each with a channel of its own. */
export const all =
  (...habits: readonly Habit[]): Habit =>
  (rounds) =>
    Object.assign({}, ...habits.map((habit) => habit(rounds)));

/** What a leaping thing hangs on grows and shrinks with it. */
export const stretching =
  (share: number): Habit =>
  (rounds) => ({
    scale: beats(rounds, 8, (beat) => [1, 1 + share * ([0, 0.8, 1, 0.8][beat % 4] ?? 0)]),
  });
