import { PlatformService } from "../../platform/page/PlatformService.ts";
import { formatTime } from "../hud/RaceTexts.ts";
import type { Objective } from "../level/Objective.ts";
import type { Player, Racer } from "../racers.ts";

const ROWS = 4;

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

/** Nobody waits for the last one to come in: each rival is taken to keep the pace that he has had so far. */
export function estimateRivalTimes(player: Player, ranking: readonly Racer[]): number[] {
  const rivals = ranking.filter((racer) => racer !== player);
  return rivals.map(({ distance }) => (player.steps * player.distance) / distance);
}

/**
 * The board has four lines. Who raced for a place wants to know by how much he missed it; in all other tasks rivals have
 * no results of their own, and theirs are made up to fit the player's.
 */
export function buildResultRows(race: FinishedRace): RaceResult {
  const { value, objective, rivalTimes } = race;
  const { playerRow, place } = placePlayer(race);
  if (objective.type === "RACE") {
    const times = [...rivalTimes.slice(0, playerRow), value, ...rivalTimes.slice(playerRow, ROWS - 1)];
    return { texts: times.map(formatTime), playerRow, place };
  }
  const isTimed = objective.type === "TIME_TRIAL";
  const bestFirst = (a: number, b: number) => (isTimed ? a - b : b - a);
  const { better, worse } = getRanges(objective, value);
  const invent = (count: number, [from, to]: Range) =>
    Array.from({ length: count }, () => draw(from, to)).sort(bestFirst);
  const values = [...invent(playerRow, better), value, ...invent(ROWS - 1 - playerRow, worse)];
  return { texts: values.map(isTimed ? formatTime : String), playerRow, place };
}

function placePlayer({
  objective,
  isMet,
  rivalTimes,
  place,
  value,
}: FinishedRace): Omit<RaceResult, "texts"> {
  const { type } = objective;
  const rivals = rivalTimes.length;
  if (type === "RACE") return { playerRow: Math.min(place, ROWS) - 1, place };
  if (isMet) return { playerRow: 0, place: 1 };
  const hasNothing = type !== "TIME_TRIAL" && value === 0;
  const playerRow = hasNothing ? ROWS - 1 : draw(1, ROWS);
  if (type !== "TAKEDOWN" && playerRow < ROWS - 1) return { playerRow, place: playerRow + 1 };
  if (rivals < ROWS) return { playerRow, place: rivals + 1 };
  return { playerRow, place: hasNothing ? rivals : draw(ROWS, rivals + 1) };
}

type Range = readonly [from: number, to: number];

/** Between which values better and worse results lie. */
function getRanges({ type, target }: Objective, value: number): { better: Range; worse: Range } {
  if (type === "TIME_TRIAL") return { better: [target - 100, value - 50], worse: [value, value + 200] };
  return { better: [value + 1, target], worse: [0, value] };
}

/** A whole number from the first one up to the second, which itself is only drawn when there is no other. */
function draw(from: number, to: number): number {
  const least = Math.trunc(from);
  return PlatformService.getRandomInt(least, Math.max(Math.trunc(to), least));
}
