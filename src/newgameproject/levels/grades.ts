/** The letters of the grades from 3 to 10. 0 means that there is no grade. */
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

/** The highest number of waves for each grade. */
const WAVES: readonly (readonly [most: number, grade: number])[] = [
  [10, 3],
  [20, 4],
  [30, 5],
  [40, 6],
  [55, 7],
  [79, 8],
  [100, 9],
];
const BEST = 10;

/** The grades for aiming, by the lowest percentage of hits, and for survival, by the highest number of deaths. */
const ACCURACY: readonly (readonly [least: number, grade: number])[] = [
  [75, 10],
  [60, 9],
  [45, 7],
  [25, 5],
];
const DEATHS: readonly (readonly [most: number, grade: number])[] = [
  [0, 10],
  [1, 9],
  [2, 7],
  [5, 5],
];
const WORST = 3;

export function gradeForWaves(waves: number): number {
  return WAVES.find(([most]) => waves <= most)?.[1] ?? BEST;
}

/** Grades a flight: aiming and survival count half each. */
export function gradeForRun(deaths: number, accuracy: number): number {
  const aiming = ACCURACY.find(([least]) => accuracy >= least)?.[1] ?? WORST;
  const surviving = DEATHS.find(([most]) => deaths <= most)?.[1] ?? WORST;
  return Math.trunc((aiming + surviving) / 2);
}

export function gradeLetter(grade: number): string {
  return LETTERS[grade] ?? "";
}
