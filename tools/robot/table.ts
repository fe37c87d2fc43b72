import { average, type Column, extreme, share, tellHeadings, tellReports } from "./columns.ts";
import type { RaceReport } from "./driveRace.ts";

/** Returns the seconds between the first rival and the last. */
export const spreadOf = ({ rivals }: RaceReport) => (rivals.at(-1) ?? 0) - (rivals[0] ?? 0);

const COLUMNS: readonly Column<RaceReport>[] = [
  share("won", ({ isWon }) => isWon),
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
  /** Seconds from the player to the best rival. Below 0, the rival came in first. */
  average("gap", ({ seconds, rivals }) => (rivals[0] ?? seconds) - seconds),
  average("spread", spreadOf),
  extreme("widest", Math.max, spreadOf),
];

export const headings = tellHeadings(COLUMNS);
export const tellRow = (reports: readonly RaceReport[]) => tellReports(COLUMNS, reports);
