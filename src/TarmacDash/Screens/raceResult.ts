import { PlatformService } from "../../platform/page/PlatformService.ts";
import { formatTime } from "../hud/RaceTexts.ts";
import type { Objective } from "../level/Objective.ts";
import type { Player, Racer } from "../racers.ts";

const MOST_ROWS = 4;

export interface FinishedRace {
  readonly objective: Objective;
  readonly isMet: boolean;
  /** How many steps each rival needs for the whole race, the quickest first. */
  readonly rivalTimes: readonly number[];
  /** The player's place on the road, and his value on the board: steps, takedowns or jumps. */
  readonly place: number;
  readonly value: number;
}

export interface RaceResult {
  /** The values on the board, from the best to the worst. */
  readonly texts: readonly string[];
  /** The index of the player's line. */
  readonly playerRow: number;
  /** The place that decides the player's prize. It may differ from his place on the road, unless that was his task. */
  readonly place: number;
}

/**
 * Estimates how many steps the player and his rivals need for the whole race. The race ends before all of them have
 * arrived, so each one is assumed to go on at his average speed.
 */
export function estimateTimes(player: Player, ranking: readonly Racer[], raceLength: number) {
  const way = Math.max(player.distance, raceLength);
  // Round up, or a player who was a few metres too late would read that he was in time.
  const estimate = ({ distance }: Racer) => Math.ceil(player.steps * (way / distance));
  return { own: estimate(player), rivals: ranking.filter((racer) => racer !== player).map(estimate) };
}

/**
 * Builds the lines of the board: one for each racer, but at most four. If rivals or the clock have beaten the player,
 * he sees the rivals' estimated times. In all other cases their values are made up to fit his own.
 */
export function buildResultRows(race: FinishedRace): RaceResult {
  const { value, objective, rivalTimes, isMet } = race;
  const place = judgePlace(race);
  const rows = Math.min(rivalTimes.length + 1, MOST_ROWS);
  const playerRow = Math.min(place, rows) - 1;
  const isTimed = objective.type === "TIME_TRIAL";
  if (objective.type === "RACE" || (isTimed && !isMet)) {
    // A player who was too slow is never first, so rivals above him get at least his own time.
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

/**
 * Returns the place that the board shows. A player who completes his task is first. Otherwise he is never first, and
 * never better than he was on the road.
 */
function judgePlace({ objective, isMet, place, value }: FinishedRace): number {
  if (objective.type === "RACE") return place;
  if (isMet) return 1;
  // Too few take-downs earn no prize, and neither does a value of 0.
  return Math.max(place, objective.type === "TAKEDOWN" || value === 0 ? MOST_ROWS : 2);
}

type Range = readonly [from: number, to: number];

/** Returns the ranges for made-up values that are better or worse than the player's. */
function getRanges({ type, target }: Objective, value: number): { better: Range; worse: Range } {
  // A player who was in time is first, so there are no better values.
  if (type === "TIME_TRIAL") return { better: [value, value], worse: [value, value + 200] };
  return { better: [value + 1, target], worse: [0, value] };
}

/**
 * Returns a random whole number from `from` up to, but without, `to`. If no number lies between them, returns `from`.
 */
function draw(from: number, to: number): number {
  const least = Math.trunc(from);
  return PlatformService.getRandomInt(least, Math.max(Math.trunc(to), least));
}
