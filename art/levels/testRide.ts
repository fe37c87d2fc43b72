/*
 * Builds the level file of a plain race over one fixed road. The caller brings the world and what
 * differs between rides, and dress turns these and the road into the world's share of the race.
 * The rest, such as coins, boxes and opponents, is the same for every ride. The race becomes JSON
 * only when the function handed to file is called.
 */
import { type FileThing, file } from "../workshop.ts";
import { dress } from "../worlds/dress.ts";
import type { World } from "../worlds/World.ts";

/** A straight, bends to both sides, a crest and a dip: all that can spoil the looks of a world. */
const ROADS = [
  "10,40,10,0,0",
  "10,20,10,30,0",
  "10,10,10,0,5",
  "10,20,10,-40,0",
  "10,10,10,0,-5",
  "5,10,5,30,0",
  "10,20,10,-15,0",
  "10,20,10,0,0",
];

/**
 * PlaceName ties the places of a ride to the names that its world knows.
 */
interface Ride<PlaceName extends string> {
  /** Number of the race, from 1 to 40. */
  readonly number: number;
  readonly objective: { readonly task: string; readonly target: number };
  readonly places: readonly (readonly [start: number, place: PlaceName])[];
  readonly landmarks: readonly number[];
}

/** A plain race that shows a world. */
export function testRide<PlaceName extends string>(
  land: World<PlaceName>,
  { number, objective, places, landmarks }: Ride<PlaceName>,
): FileThing {
  // Number 5 gives level05 and 18 gives level18. The number alone makes the path, so two rides
  // with the same number would claim the same file.
  const name = `level${String(number).padStart(2, "0")}`;
  // The order of the keys counts: what dress returns would replace laps and objective under the
  // same names, while the keys below it would replace those of dress.
  const race = {
    laps: 2,
    objective,
    ...dress(land, { roads: ROADS, places, landmarks }),
    roads: ROADS,
    powerUpPool: [
      "dropable_0",
      "dropable_1",
      "dropable_2",
      "shootable_1",
      "shootable_2",
      "shootable_3",
      "shield_1",
    ],
    coins: [40, 110, 190].map((startingSegment) => ({
      startingSegment,
      increment: 2,
      count: 5,
      lanes: "1,2,3",
    })),
    powerUps: [60, 140, 230].map((segment) => ({ segment, lanes: "1-2-3" })),
    opponentInfo: {
      minSpeed: 100,
      maxSpeed: 118,
      totalRacers: 5,
      playerPosition: 6,
      minShootRange: 4,
      maxShootRange: 14,
      minDropRange: 2,
      maxDropRange: 8,
      speedMultipliers: ["55-90:0.92-1.1", "110-150:0.95-1.08", "165-185:1-1"],
    },
  };
  return file(`maps/tarmacDash/area01/${name}/${name}.json`, () => JSON.stringify(race));
}
