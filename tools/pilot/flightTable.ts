import { average, type Column, extreme, share, tellHeadings, tellReports } from "../robot/columns.ts";
import { type FlightReport, type Hit, PART } from "./FlightLog.ts";

export const sumOfEmpty = ({ emptySeconds }: FlightReport) =>
  emptySeconds.reduce((sum, seconds) => sum + seconds, 0);

const COLUMNS: readonly Column<FlightReport>[] = [
  share("ends", ({ isWon }) => isWon),
  share("at once", ({ isWon, failures }) => isWon && failures === 0),
  average("deaths", ({ deaths }) => deaths),
  average("time", ({ seconds }) => seconds, 0),
  average("hits", ({ hitTimes }) => hitTimes.length),
  average("sudden", ({ hitTimes }) => hitTimes.filter(({ isSudden }) => isSudden).length),
  average("waves", ({ waves }) => waves),
  average("coins", ({ coins }) => coins, 0),
  /** Thousands of experience points in a minute. */
  average("kxp/m", ({ experience, seconds }) => (0.06 * experience) / seconds),
  average("cash/m", ({ cash, seconds }) => (60 * cash) / seconds, 0),
  /** Counted for each minute, because tries differ in length. */
  average("shots/m", ({ shotsAtHim, seconds }) => (60 * shotsAtHim) / seconds, 0),
  average("aim%", ({ ownShots, ownHits }) => (100 * ownHits) / ownShots, 0),
  average("toys%", ({ killed, seen }) => (seen > 0 ? (100 * killed) / seen : 0), 0),
  average("empty", sumOfEmpty),
  average("calm", ({ calm }) => calm),
  extreme("crowd", Math.max, ({ crowd }) => crowd),
];

export const flightHeadings = tellHeadings(COLUMNS);
export const tellFlights = (reports: readonly FlightReport[]) => tellReports(COLUMNS, reports);

/**
 * Tells what hit the pilot most ("!" if it was sudden), how many hits each part of the way cost, and for how long each
 * was empty: "3.2 kite | 0 1 4 | . 2 .".
 */
export function tellWay(reports: readonly FlightReport[]): string {
  const culprits = new Map<string, number>();
  const hits: number[] = [];
  const empty: number[] = [];
  const add = (curve: number[], part: number, amount: number) => {
    curve[part] = (curve[part] ?? 0) + amount;
  };
  for (const { hitTimes, emptySeconds } of reports) {
    for (const { at, by, isSudden } of hitTimes) {
      const culprit = isSudden ? `${by}!` : by;
      culprits.set(culprit, (culprits.get(culprit) ?? 0) + 1);
      add(hits, Math.floor(at / PART), 1);
    }
    emptySeconds.forEach((seconds, part) => {
      add(empty, part, seconds);
    });
  }
  const perFlight = (sum: number) => Number((sum / reports.length).toFixed(1));
  const worst = [...culprits].sort((a, b) => b[1] - a[1]).slice(0, 8);
  const names = worst.map(([name, count]) => `${perFlight(count)} ${name}`).join(", ");
  const tellCurve = (curve: readonly number[]) =>
    Array.from(curve, (sum = 0) => perFlight(sum) || ".").join(" ");
  return [names, tellCurve(hits), tellCurve(empty)].join(" | ");
}

const tellHit = ({ at, by, isSudden, seenFor }: Hit) =>
  `${by}${isSudden ? "!" : ""} ${seenFor.toFixed(1)} (${at.toFixed(0)})`;

/**
 * Tells what destroyed each plane, for how many seconds that had been on the screen, and when it happened: "kite 2.3
 * (41)".
 */
export const tellDeaths = (reports: readonly FlightReport[]): string =>
  reports
    .flatMap(({ hitTimes }) => hitTimes.filter(({ isLast }) => isLast))
    .map(tellHit)
    .join(", ");
