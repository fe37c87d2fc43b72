import { average, type Column, extreme, share, tellHeadings, tellReports } from "../robot/columns.ts";
import type { FlightReport } from "./flyMap.ts";

const COLUMNS: readonly Column<FlightReport>[] = [
  share("ends", ({ isWon }) => isWon),
  share("at once", ({ isWon, failures }) => isWon && failures === 0),
  average("deaths", ({ deaths }) => deaths),
  average("time", ({ seconds }) => seconds, 0),
  average("hits", ({ hitTimes }) => hitTimes.length),
  average("sudden", ({ hitTimes }) => hitTimes.filter(({ isSudden }) => isSudden).length),
  average("coins", ({ coins }) => coins, 0),
  /** For each minute, since tries differ in length. */
  average("shots/m", ({ shotsAtHim, seconds }) => (60 * shotsAtHim) / seconds, 0),
  average("aim%", ({ ownShots, ownHits }) => (100 * ownHits) / ownShots, 0),
  average("toys%", ({ killed, seen }) => (100 * killed) / seen, 0),
  average("empty", ({ emptySeconds }) => emptySeconds),
  extreme("crowd", Math.max, ({ crowd }) => crowd),
];

export const flightHeadings = tellHeadings(COLUMNS);
export const tellFlights = (reports: readonly FlightReport[]) => tellReports(COLUMNS, reports);

const SECONDS = 10;

/** What hit him most, and how many hits each ten seconds of the way cost: "3.2 kite, 1 drum | 0 1 4 .". */
export function tellHits(reports: readonly FlightReport[]): string {
  const culprits = new Map<string, number>();
  const curve: number[] = [];
  for (const { at, by } of reports.flatMap(({ hitTimes }) => hitTimes)) {
    culprits.set(by, (culprits.get(by) ?? 0) + 1);
    const part = Math.floor(at / SECONDS);
    curve[part] = (curve[part] ?? 0) + 1;
  }
  const perFlight = (count: number) => Number((count / reports.length).toFixed(1));
  const worst = [...culprits].sort((a, b) => b[1] - a[1]).slice(0, 5);
  const names = worst.map(([name, count]) => `${perFlight(count)} ${name}`).join(", ");
  return `${names} | ${Array.from(curve, (count = 0) => perFlight(count) || ".").join(" ")}`;
}
