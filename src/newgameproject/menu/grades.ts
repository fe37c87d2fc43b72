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
const BEST = 10;

export function gradeForWaves(waves: number): number {
  return WAVES.find(([most]) => waves <= most)?.[1] ?? BEST;
}

export function gradeLetter(grade: number): string {
  return LETTERS[grade] ?? "";
}
