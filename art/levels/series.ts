import { mistake } from "../../tools/assets/mistake.ts";
import { type FileThing, file } from "../workshop.ts";
import { dress } from "../worlds/dress.ts";
import type { World } from "../worlds/World.ts";
import { ITEMS, type Race, type Task } from "./Race.ts";
import { findRaceMistakes, type PlacedPiece } from "./raceRules.ts";
import { type Piece, straight } from "./road.ts";
import { layThings } from "./things.ts";

export const topThree: Task = { task: "race", target: 3 };
export const seconds = (target: number): Task => ({ task: "time_trial", target });
export const takedowns = (target: number): Task => ({ task: "takedown", target });
export const jumps = (target: number): Task => ({ task: "air_time", target });

const RACES = 4;
const AREA = "01";
const HOME_STRAIGHT = 20;
/**
 * Length of the road's texture in segments. A lap is a multiple of it, so that the texture joins up at the start line.
 */
const PICTURE = 10;
/** How many segments a bend takes to begin, and to end. */
const EASE = 10;

/** A race as the game gets it: its entry in the list of levels, and its file. */
interface Level {
  readonly entry: Readonly<Record<"name" | "displayName" | "area" | "Mission" | "objective", string>>;
  readonly file: FileThing;
}

/** Makes the four races of a world. Messages about mistakes begin with the world's name. */
export function series<PlaceName extends string>(
  worldName: string,
  land: World<PlaceName>,
  races: readonly Race<PlaceName>[],
): Level[] {
  if (races.length !== RACES) mistake(`${worldName}: A world has ${RACES} races, not ${races.length}.`);
  return races.map((race, index) => {
    const displayName = String((land.number - 1) * RACES + index + 1);
    const Mission = displayName.padStart(2, "0");
    const name = `level${Mission}`;
    return {
      entry: { name, displayName, area: AREA, Mission, objective: race.objective.task },
      file: file(`maps/tarmacDash/area${AREA}/${name}/${name}.json`, () =>
        JSON.stringify(describe(`${worldName}, race ${index + 1}`, land, race)),
      ),
    };
  });
}

function describe<PlaceName extends string>(name: string, land: World<PlaceName>, race: Race<PlaceName>) {
  const { laps, objective, items = ITEMS } = race;
  const lap = layOut(race.lap);
  const mistakes = [...findRaceMistakes(race, lap)];
  if (mistakes.length > 0) mistake(mistakes.map((each) => `${name}: ${each}`).join("\n"));
  const { pieces, places, length } = lap;
  const things = pieces.flatMap(({ start, piece }) =>
    piece.things.map((thing) => ({ ...thing, at: start + thing.at })),
  );
  const roads = pieces.map(({ piece }) => write(piece));
  const landmarks = things.filter(({ kind }) => kind === "sight").map(({ at }) => at);
  return {
    laps,
    objective,
    ...dress(land, { roads, places, landmarks }),
    roads,
    powerUpPool: items,
    ...layThings(things),
    opponentInfo: lineUp(land, race, length),
  };
}

function layOut<PlaceName extends string>(lap: readonly (Piece | PlaceName)[]) {
  const pieces: PlacedPiece[] = [];
  const places: [start: number, place: PlaceName][] = [];
  let length = 0;
  for (const part of lap) {
    if (typeof part === "string") {
      places.push([length, part]);
      continue;
    }
    pieces.push({ start: length, piece: part });
    length += part.length;
  }
  const home = HOME_STRAIGHT + ((PICTURE - (length % PICTURE)) % PICTURE);
  pieces.push({ start: length, piece: straight(home) });
  return { pieces, places, length: length + home };
}

function write({ length, curve, height }: Piece): string {
  const ease = Math.min(EASE, Math.floor(length / 3));
  return [ease, length - 2 * ease, ease, curve, height].join();
}

/** How much faster than the pace the quickest rival is, and how much slower the slowest. */
const PACE_SPREAD = 1;

/** On the last segments of a lap, rivals don't change their speed any more. */
const LAST_WAY = 50;

/**
 * In the middle of a lap, rivals ahead of the player slow down to this speed. Otherwise they would escape, and the
 * field would fall apart behind them.
 */
const CRUISE = 134;
const WAITING = 0.92;

/**
 * How many worlds have close races: rivals soon overtake a player who leads, and then let him catch up. Otherwise a
 * good player would drive alone.
 */
const CLOSE_WORLDS = 2;

/** What a rival's speed is multiplied by while he waits for the player, and while he chases the player. */
type Factors = readonly [waiting: number, chasing: number];

/**
 * On this stretch of road, each rival checks once if he is ahead of the player. If so, he waits; otherwise he chases
 * the player.
 */
const look = (from: number, to: number, [waiting, chasing]: Factors) => `${from}-${to}:${waiting}-${chasing}`;

function lookOften(from: number, to: number, factors: readonly Factors[]): string[] {
  const part = Math.floor((to - from) / factors.length);
  return factors.map((each, index) => {
    const start = from + index * part;
    return look(start, start + Math.floor(part / 2), each);
  });
}

function chooseTactics({ number }: World, race: Race<string>, length: number) {
  const end = length - LAST_WAY;
  // In a takedown race, a player needs rivals in front of him to shoot at.
  if (race.objective.task === "takedown") {
    const hunted: Factors = [0.87, 1.3];
    return { pace: race.pace ?? 152, looks: lookOften(50, end, [hunted, hunted, hunted]) };
  }
  const { pace = 139 + number } = race;
  if (number <= CLOSE_WORLDS) {
    const turn: Factors = [0.9, 1.5];
    const last = end - 10;
    const looks = [...lookOften(20, last, [turn, turn, turn, turn, turn]), look(last, end, [0.8, 1.1])];
    return { pace, looks };
  }
  const cruising: Factors = [Math.min(WAITING, Number((CRUISE / pace).toFixed(2))), 1.18];
  // Rivals catch up in the middle of the lap, and then race fairly to the line.
  return { pace, looks: lookOften(50, end, [cruising, cruising, [WAITING, 1]]) };
}

function lineUp(land: World, race: Race<string>, length: number) {
  const { pace, looks } = chooseTactics(land, race, length);
  const { rivalCount = 5, playerStarts = rivalCount + 1 } = race;
  return {
    minSpeed: pace - PACE_SPREAD,
    maxSpeed: pace + PACE_SPREAD,
    totalRacers: rivalCount,
    playerPosition: playerStarts,
    minShootRange: 4,
    maxShootRange: 14,
    minDropRange: 2,
    maxDropRange: 8,
    speedMultipliers: looks,
  };
}
