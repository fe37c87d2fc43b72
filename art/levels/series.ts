import { type FileThing, file } from "../workshop.ts";
import { dress } from "../worlds/dress.ts";
import type { World } from "../worlds/World.ts";
import { type Piece, straight } from "./road.ts";
import { layThings } from "./things.ts";

/** What the player has to do. */
interface Task {
  readonly task: "race" | "time_trial" | "takedown" | "air_time";
  readonly target: number;
}

export const topThree: Task = { task: "race", target: 3 };
export const seconds = (target: number): Task => ({ task: "time_trial", target });
export const takedowns = (target: number): Task => ({ task: "takedown", target });
export const jumps = (target: number): Task => ({ task: "air_time", target });

interface Rivals {
  /** Top speeds of the slowest and of the quickest. The player drives at 125, and at 212 while he boosts. */
  readonly speeds: readonly [slowest: number, quickest: number];
  readonly count?: number;
  /** The player's place on the grid. Default: behind them all. */
  readonly playerStarts?: number;
  /** Keeps the field together: the part of their speed that those ahead of the player use, and those behind him. */
  readonly ahead?: number;
  readonly behind?: number;
}

export interface Race<PlaceName extends string> {
  readonly objective: Task;
  readonly laps: number;
  readonly rivals: Rivals;
  /** What boxes give. */
  readonly items?: readonly string[];
  /**
   * Pieces of road, and names of places where those begin; a lap begins in the world's first place. The straight
   * before the start line comes by itself.
   */
  readonly lap: readonly (Piece | PlaceName)[];
}

const RACES = 4;
const HOME_STRAIGHT = 20;
/** The picture of the road is so long, and has to meet itself at the start line. */
const PICTURE = 10;
/** A bend begins and ends over so many segments. */
const EASE = 10;
const ITEMS = [
  "dropable_0",
  "dropable_1",
  "dropable_2",
  "shootable_1",
  "shootable_2",
  "shootable_3",
  "shield_1",
];

/** The level files of a world's four races. */
export function series<PlaceName extends string>(
  land: World<PlaceName>,
  races: readonly Race<PlaceName>[],
): FileThing[] {
  return races.map((race, index) => {
    const name = `level${String((land.number - 1) * RACES + index + 1).padStart(2, "0")}`;
    return file(`maps/tarmacDash/area01/${name}/${name}.json`, () => JSON.stringify(describe(land, race)));
  });
}

function describe<PlaceName extends string>(land: World<PlaceName>, race: Race<PlaceName>) {
  const { laps, objective, rivals, items = ITEMS } = race;
  const [firstPlace] = Object.keys(land.places) as PlaceName[];
  const { pieces, places, length } = layOut(firstPlace ? [firstPlace, ...race.lap] : race.lap);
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
    opponentInfo: lineUp(rivals, length),
  };
}

interface PlacedPiece {
  readonly start: number;
  readonly piece: Piece;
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

const FIRST_WINDOW = 50;
const WINDOWS = 3;

/** Three times a lap, each rival looks whether the player is behind him or ahead, and drives on accordingly. */
function lineUp(rivals: Rivals, length: number) {
  const { speeds, count = 5, playerStarts = count + 1, ahead = 0.95, behind = 1.05 } = rivals;
  const part = Math.floor((length - 2 * FIRST_WINDOW) / WINDOWS);
  return {
    minSpeed: speeds[0],
    maxSpeed: speeds[1],
    totalRacers: count,
    playerPosition: playerStarts,
    minShootRange: 4,
    maxShootRange: 14,
    minDropRange: 2,
    maxDropRange: 8,
    speedMultipliers: Array.from({ length: WINDOWS }, (_, index) => {
      const start = FIRST_WINDOW + index * part;
      return `${start}-${start + Math.floor(part / 2)}:${ahead}-${behind}`;
    }),
  };
}
