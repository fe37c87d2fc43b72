import type { BoneTracks } from "../workshop.ts";

/** Seconds of a round, after which all parts of a machine are back where they began. */
export const ROUND = 1.2;

/** Returns what a part does all the time, for this many rounds. */
export type Habit = (rounds: number) => BoneTracks;

type Beat = readonly [number, number];

/** Makes `count` keys in each round, at equal distances. The last key is the same as the first one. */
const beats = (rounds: number, count: number, at: (beat: number) => Beat) =>
  Array.from({ length: rounds * count + 1 }, (_, i) => [(i / count) * ROUND, ...at(i % count)] as const);

const turns = (rounds: number, count: number, at: (beat: number) => number) =>
  beats(rounds, count, (beat) => [at(beat), 0]).map(([time, turn]) => [time, turn] as const);

/** A swing, as a wave with eight keys in each round. `late` delays it by a share of the round. */
const wave = (beat: number, late: number) => Math.sin((beat / 8 - late) * 2 * Math.PI);

/** Turns a part by this many whole turns in each round. */
export const spinning =
  (times = 3): Habit =>
  (rounds) => ({
    rotate: [
      [0, 0],
      [rounds * ROUND, rounds * times * 360, "linear"],
    ],
  });

/** Lets a key seem to turn by squeezing it sideways. */
export const winding: Habit = (rounds) => ({
  scale: beats(rounds, 8, (beat) => [[1, 0.72, 0.14, 0.72][beat % 4] ?? 1, 1]),
});

/** Wings that beat so fast that they are hardly visible. */
export const fluttering: Habit = (rounds) => ({
  scale: beats(rounds, 16, (beat) => [1, beat % 2 ? 0.35 : 1]),
});

export const swaying =
  (degrees: number, late = 0): Habit =>
  (rounds) => ({ rotate: turns(rounds, 8, (beat) => degrees * wave(beat, late)) });

/** Moves a part up and down, or from side to side. */
export const drifting =
  (x: number, y: number, late = 0): Habit =>
  (rounds) => ({ move: beats(rounds, 8, (beat) => [x * wave(beat, late), y * wave(beat, late)]) });

/** Moves a part round in a circle without turning it. */
export const circling =
  (x: number, y: number): Habit =>
  (rounds) => ({ move: beats(rounds, 8, (beat) => [x * wave(beat, 0), y * wave(beat, 0.25)]) });

/** Swells and shrinks a part. It is wide while it is low. */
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

/** Lets a part leap and land this many times in each round. */
export const hopping =
  (height: number, times = 2): Habit =>
  (rounds) => ({
    move: beats(rounds, times * 4, (beat) => [0, -height * ([0, 0.8, 1, 0.8][beat % 4] ?? 0)]),
  });

/** Moves a part down fast and up again slowly, like a drumstick or a claw. */
export const striking =
  (degrees: number, late = 0): Habit =>
  (rounds) => ({
    rotate: turns(rounds, 8, (beat) => {
      const now = (beat + late * 8) % 4;
      return degrees * ([1, 0, 0.55, 0.85][now] ?? 0);
    }),
  });

/** Joins several habits. Each must use a different channel. */
export const all =
  (...habits: readonly Habit[]): Habit =>
  (rounds) =>
    Object.assign({}, ...habits.map((habit) => habit(rounds)));

/** Stretches the part that carries a leaping one, in time with its leaps. */
export const stretching =
  (share: number): Habit =>
  (rounds) => ({
    scale: beats(rounds, 8, (beat) => [1, 1 + share * ([0, 0.8, 1, 0.8][beat % 4] ?? 0)]),
  });
