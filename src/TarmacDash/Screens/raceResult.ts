import { PlatformService } from "../../platform/page/PlatformService.ts";
import { formatTime } from "../hud/RaceTexts.ts";
import type { Objective } from "../level/Objective.ts";
import type { Player, Racer } from "../racers.ts";

const MOST_ROWS = 4;

export interface FinishedRace {
  readonly objective: Objective;
  readonly isMet: boolean;
  /** Steps that each rival needs for the whole way, the quickest first. */
  readonly rivalTimes: readonly number[];
  /** The player's place on the road, and what the board says of him: steps, takedowns or jumps. */
  readonly place: number;
  readonly value: number;
}

export interface RaceResult {
  /** What the lines of the board say, from the best to the worst. */
  readonly texts: readonly string[];
  /** Which of them is the player's. */
  readonly playerRow: number;
  /** The place that he is paid for. Where only his own task counted, nobody has driven for it. */
  readonly place: number;
}

/**
 * Steps that the player and his rivals need for the whole way. Nobody waits for the last one to come in, and a trial's
 * time can be up before anybody has: all are taken to keep the pace that they have had so far.
 */
export function estimateTimes(player: Player, ranking: readonly Racer[], raceLength: number) {
  const way = Math.max(player.distance, raceLength);
  // Who was a few metres too late doesn't read that he was in time.
  const estimate = ({ distance }: Racer) => Math.ceil(player.steps * (way / distance));
  return { own: estimate(player), rivals: ranking.filter((racer) => racer !== player).map(estimate) };
}

/**
 * The board has a line for each racer, and four at most. Who was beaten by others or by the clock wants to know by how
 * much; in all other cases rivals have no results that count, and theirs are made up to fit the player's.
 */
export function buildResultRows(race: FinishedRace): RaceResult {
  const { value, objective, rivalTimes, isMet } = race;
  const place = judgePlace(race);
  const rows = Math.min(rivalTimes.length + 1, MOST_ROWS);
  const playerRow = Math.min(place, rows) - 1;
  const isTimed = objective.type === "TIME_TRIAL";
  if (objective.type === "RACE" || (isTimed && !isMet)) {
    // Who was too slow isn't the first, even if nobody was quicker.
    const better = rivalTimes.slice(0, playerRow).map((time) => Math.min(time, value));
    const times = [...better, value, ...rivalTimes.slice(playerRow, rows - 1)];
    return { texts: times.map(formatTime), playerRow, place };
  }
  const bestFirst = (a: number, b: number) => (isTimed ? a - b : b - a);
  const { better, worse } = getRanges(objective, value);
  const invent = (count: number, [from, to]: Range) =>
    Array.from({ length: count }, () => draw(from, to)).sort(bestFirst);
  const values = [...invent(playerRow, better), value, ...invent(rows - 1 - playerRow, worse)];
  return { texts: values.map(isTimed ? formatTime : String), playerRow, place };
}

/** Who wins his task is first, whatever the others did. Who doesn't never is, nor better than he was on the road. */
function judgePlace({ objective, isMet, place, value }: FinishedRace): number {
  if (objective.type === "RACE") return place;
  if (isMet) return 1;
  // Nobody is paid for take-downs that weren't enough, or for nothing.
  return Math.max(place, objective.type === "TAKEDOWN" || value === 0 ? MOST_ROWS : 2);
}

type Range = readonly [from: number, to: number];

/** Between which values better and worse results lie. */
function getRanges({ type, target }: Objective, value: number): { better: Range; worse: Range } {
  // Whoever was in time is the first.
  if (type === "TIME_TRIAL") return { better: [value, value], worse: [value, value + 200] };
  return { better: [value + 1, target], worse: [0, value] };
}

/** A whole number from the first one up to the second, which itself is only drawn when there is no other. */
function draw(from: number, to: number): number {
  const least = Math.trunc(from);
  return PlatformService.getRandomInt(least, Math.max(Math.trunc(to), least));
}
