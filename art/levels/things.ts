/*
 * Turns the things of a road into the lists of a level file. layThings goes over the same things
 * once for each list, and a pass answers with an empty list for kinds it doesn't handle, which
 * flatMap drops. A ramp or a glide turns up twice: as a switch, and as coins that begin a little
 * after it.
 */
import { COIN_GAP, type Thing } from "./road.ts";

const JUMP = "gameobject|-1|jump=3300-1";
const GLIDE = "gameobject|-1|fly=4700-1";

/**
 * The letters l, m and r become 1, 2 and 3; another letter would become 0.
 */
const laneNumber = (lane: string) => String("lmr".indexOf(lane) + 1);

/** Lists the things on a road in the form of the level file. */
export function layThings(things: readonly Thing[]) {
  return {
    coins: things.flatMap(layCoins),
    powerUps: things.flatMap((thing) => {
      if (thing.kind !== "boxes") return [];
      // Boxes on the lanes "lr" get "1-3".
      return { segment: thing.at, type: thing.gives, lanes: [...thing.lanes].map(laneNumber).join("-") };
    }),
    switches: things.flatMap(buildRamp),
    dropable: things.flatMap((thing) =>
      thing.kind === "hazard" ? { segment: thing.at, name: thing.item, offsetX: thing.x } : [],
    ),
  };
}

function layCoins(thing: Thing): object[] {
  const hang = (segments: number, profile: string, lane = "m") => ({
    startingSegment: thing.at + segments,
    profile,
    lanes: laneNumber(lane),
  });
  switch (thing.kind) {
    case "coins":
      // Each run of one letter becomes a row of coins, and dots only take up room. In "mm....ll"
      // the second run has index 6, so it starts six gaps after the first and counts 2.
      return [...thing.pattern.matchAll(/l+|m+|r+/g)].map(({ 0: run, index }) => ({
        startingSegment: thing.at + index * COIN_GAP,
        increment: COIN_GAP,
        count: run.length,
        lanes: laneNumber(run.charAt(0)),
      }));
    case "ramp":
      return [hang(1, "jumpCurveOne", thing.lane)];
    case "glide": {
      // One letter for each stretch of the flight. A missing one falls back to the middle lane,
      // the default of hang.
      const [rise, start, middle, end] = thing.lanes;
      return [
        hang(2, "flyCurveOne", rise),
        hang(7, "flyStart", start),
        hang(9, "flyMid", middle),
        hang(11, "flyEnd", end),
      ];
    }
    default:
      return [];
  }
}

function buildRamp(thing: Thing): object[] {
  if (thing.kind !== "ramp" && thing.kind !== "glide") return [];
  const { at, kind, isWide } = thing;
  // A glide's ramp stands in the first lane of its flight. A wide ramp stands in the middle, but
  // its name keeps this letter.
  const lane = kind === "ramp" ? thing.lane : thing.lanes.charAt(0);
  return [
    {
      assetId: isWide ? "wideRamp" : "jumpRamp",
      actorAttributes: kind === "ramp" ? JUMP : GLIDE,
      segment: at,
      lane: isWide ? laneNumber("m") : laneNumber(lane),
      name: `ramp${at}${lane}`,
    },
  ];
}
