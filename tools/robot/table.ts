import type { RaceReport } from "./driveRace.ts";

/** What a skill made of a race in several drives. */
interface Column {
  readonly title: string;
  tell(reports: readonly RaceReport[]): string;
}

const averageOf = (values: readonly number[]) =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

const average = (title: string, value: (report: RaceReport) => number, decimals = 1): Column => ({
  title,
  tell: (reports) => averageOf(reports.map(value)).toFixed(decimals),
});

/** What must hold in every drive is told by the worst one. */
const extreme = (title: string, pick: typeof Math.max, value: (report: RaceReport) => number): Column => ({
  title,
  tell: (reports) => pick(...reports.map(value)).toFixed(1),
});

/** Seconds from the first rival to the last. */
export const spreadOf = ({ rivals }: RaceReport) => (rivals.at(-1) ?? 0) - (rivals[0] ?? 0);

const COLUMNS: readonly Column[] = [
  {
    title: "won",
    tell: (reports) => `${Math.round(averageOf(reports.map(({ isWon }) => Number(isWon))) * 100)}%`,
  },
  average("place", ({ place }) => place),
  average("time", ({ seconds }) => seconds),
  extreme("least", Math.min, ({ seconds }) => seconds),
  extreme("most", Math.max, ({ seconds }) => seconds),
  average("coins", ({ coins }) => coins, 0),
  average("boosts", ({ boosts }) => boosts),
  average("hits", ({ hits }) => hits),
  average("offroad", ({ offRoad }) => offRoad),
  average("jumps", ({ jumps }) => jumps),
  average("downs", ({ takedowns }) => takedowns),
  /** Seconds from the player to the best rival; below 0 that one came in first. */
  average("gap", ({ seconds, rivals }) => (rivals[0] ?? seconds) - seconds),
  average("spread", spreadOf),
  extreme("widest", Math.max, spreadOf),
];
const WIDTH = 8;

export const headings = COLUMNS.map(({ title }) => title.padStart(WIDTH)).join("");

export const tellRow = (reports: readonly RaceReport[]) =>
  COLUMNS.map(({ tell }) => tell(reports).padStart(WIDTH)).join("");
