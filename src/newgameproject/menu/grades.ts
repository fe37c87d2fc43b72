/** Grades of a run, from 3 to 10; 0 is none. */
const LETTERS: Readonly<Record<number, string>> = {
  0: "?",
  3: "C",
  4: "C+",
  5: "B",
  6: "B+",
  7: "A",
  8: "A+",
  9: "S",
  10: "SS",
};

/** The most waves with which a run still gets only this grade. */
const WAVES: readonly (readonly [most: number, grade: number])[] = [
  [10, 3],
  [20, 4],
  [30, 5],
  [40, 6],
  [55, 7],
  [79, 8],
  [100, 9],
];
/** In per cent, and below this. */
const ACCURACY: readonly (readonly [below: number, grade: number])[] = [
  [25, 3],
  [45, 5],
  [60, 7],
  [75, 9],
];
const DEATHS: readonly (readonly [most: number, grade: number])[] = [
  [0, 10],
  [1, 9],
  [2, 7],
  [5, 5],
];
const BEST = 10;
const WORST = 3;

export function gradeForWaves(waves: number): number {
  return WAVES.find(([most]) => waves <= most)?.[1] ?? BEST;
}

/** Half for the aim, half for staying alive. */
export function gradeForRun(deaths: number, accuracy: number): number {
  const aim = ACCURACY.find(([below]) => accuracy < below)?.[1] ?? BEST;
  const care = DEATHS.find(([most]) => deaths <= most)?.[1] ?? WORST;
  return Math.trunc((aim + care) / 2);
}

export function gradeLetter(grade: number): string {
  return LETTERS[grade] ?? "";
}
