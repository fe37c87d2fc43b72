/*
 * Runs checkLevels on one invented race held in memory and reads the sentences that come back. The
 * race in sound breaks no rule; check() lays a change over it, writes the level and the list of
 * levels as JSON texts, and hands both over with a set of paths. A table pairs changes with a
 * piece of the sentence they must lead to. Separate tests cover a listed level without a file and
 * the roads that the other tasks need.
 */
import { expect, test } from "vitest";
import { checkLevels } from "./checkLevels.ts";

const LIST = "jsonFiles/levelInfo.json";
/**
 * checkLevels builds this path from area "01" and Mission "01" of the list, so the three numbers
 * in it must agree with what check() writes there.
 */
const LEVEL = "maps/tarmacDash/area01/level01/level01.json";
/**
 * The only level has index 0 and so belongs to the world "level1", whose two pictures must be
 * there.
 */
const PICTURES = ["Images/roadAssets/level1/roadTexture.png", "Images/roadAssets/level1/sky.png"];
const RAMP = "Images/GameObjects/switches/jumpRamp/skeleton.skel";

/**
 * The roads add up to 40 + 40 + 30 + 40 + 30 + 20 + 40 = 240 segments, so three laps take 3 * 240
 * * 0.133, about 96 seconds. The heights 4 and -4 cancel out. The coins start on 156 because their
 * profile needs a ramp one segment before, on 155. Rows of the table below count on these numbers.
 */
const sound = {
  laps: 3,
  objective: { task: "race", target: 3 },
  roadAssetsPath: "level1",
  powerUpPool: ["dropable_0", "shootable_1", "shield_1"],
  roads: [
    "10,20,10,0,0",
    "10,20,10,30,0",
    "10,10,10,0,4",
    "10,20,10,-40,0",
    "10,10,10,0,-4",
    "5,10,5,20,0",
    "10,20,10,0,0",
  ],
  bgs: ["sky,0,0,0"],
  coins: [{ startingSegment: 156, profile: "jumpCurveOne", lanes: "2" }],
  powerUps: [{ segment: 50, lanes: "1-2-3" }],
  opponentInfo: {
    minSpeed: 100,
    maxSpeed: 118,
    totalRacers: 5,
    playerPosition: 6,
    minShootRange: 4,
    maxShootRange: 14,
    minDropRange: 2,
    maxDropRange: 8,
    speedMultipliers: ["55-90:0.92-1.1"],
  },
  switches: [{ assetId: "jumpRamp", actorAttributes: "gameobject|-1|jump=3300-1", segment: 155, lane: "2" }],
};

/** What the build says of the first level after a change. */
function check(change: object, task = "race", Mission = "01"): string[] {
  // The change is spread last, so it replaces whole top-level keys. JSON.stringify leaves out keys
  // that are undefined, so { laps: undefined } gives a file without laps.
  const texts: Record<string, string> = {
    [LIST]: JSON.stringify({
      levels: [{ name: "a", displayName: "1", area: "01", Mission, objective: task }],
    }),
    [LEVEL]: JSON.stringify({ ...sound, deco: [], ...change }),
    "Configs/GameObjects/Scales.csv": "jumpRamp;0.6\n",
  };
  const paths = new Set([...PICTURES, RAMP, "Images/decoImages/palm1.png"]);
  // A path without a text gives null, which stands for a file that doesn't exist.
  return checkLevels({ paths, readText: (path) => texts[path] ?? null });
}

test("a sound level passes", () => expect(check({})).toEqual([]));

test("a listed level without a file is told", () => {
  // The list now leads to level02.json, while the text is still stored under level01.json.
  expect(check({}, "race", "02").join()).toContain("level02.json: levelInfo.json names this level");
});

const ramp = sound.switches[0];
const rivals = sound.opponentInfo;
const ROADS: string[] = sound.roads;
const palm = { images: ["palm1"], increment: 3, offset: "0.2-3" };

// One change may break several rules, so the sentence need only occur somewhere in the answer. The
// row for roads[0] cuts the first piece to 30 segments and adds 10 at the end, which keeps the
// road at 240. In the row for the heights, 4 - 4 becomes 4 - 3 = 1; the same replacement turns the
// curve -40 into -30, which is still allowed.
test.each<[change: object, complaint: string]>([
  [{ laps: undefined }, "laps must be a number"],
  [{ laps: 1 }, "laps: The race takes 32 seconds"],
  [{ playerSpeed: 150 }, "playerSpeed: It must be 125"],
  [{ musicPath: "tune" }, "musicPath: Leave it out"],
  [{ Poewrups: [] }, "Poewrups: This key has no meaning"],
  [{ roads: [...ROADS, "1,1,1,0,0"] }, "roads: The road has 243 segments"],
  [{ roads: ROADS.map((piece) => piece.replace("-4", "-3")) }, "roads: The heights add up to 1"],
  [{ roads: ["10,10,10,20,0", ...ROADS.slice(1), "5,0,5,0,0"] }, "roads[0]: The first 40"],
  [
    { roads: ROADS.map((piece) => piece.replace("20,0", "61,0")) },
    "roads[5]: A curve must be between 5 and 60",
  ],
  [
    { roads: ROADS.map((piece) => piece.replace("0,4", "0,6").replace("0,-4", "0,-6")) },
    "roads[2]: A height of 6",
  ],
  [{ objective: { task: "takedown", target: 3 } }, "objective.task: It is"],
  [{ roadAssetsPath: "level2" }, "roadAssetsPath: The levels of this series"],
  [{ deco: [{ random: { ...palm, images: ["palm9"] } }] }, 'deco: There is no picture "palm9"'],
  [{ deco: [{ random: { ...palm, images: ["palm1", "Palm1"] } }] }, "must differ in more than capitals"],
  [{ deco: [{ specific: { images: ["palm1"], segments: "6" } }] }, "deco: A single segment needs a comma"],
  [{ groundRGBLight: "1,2,300,4" }, "groundRGBLight must be four values from 0 to 255"],
  [{ gradient: { "0-90": { rgbLightLeft: "1,2,3,4" } } }, "gradient: 0-90 needs all four colours"],
  [
    { coins: [{ startingSegment: 230, increment: 2, count: 9, lanes: "1" }] },
    "coins[0]: The run goes beyond",
  ],
  [{ coins: [{ startingSegment: 50, profile: "flyMid", lanes: "1" }] }, "coins[0].profile: No ramp"],
  [{ coins: [{ count: 5, increment: 1, lanes: "1" }] }, "coins[0].startingSegment must be"],
  [{ powerUps: [{ segment: 20, lanes: "1" }] }, "powerUps[0].segment: Boxes stand from segment 46"],
  [{ powerUps: [{ segment: 60, lanes: "0-4" }] }, "powerUps[0].lanes: Lanes are 1, 2 and 3"],
  [{ powerUpPool: ["shield_1"] }, "powerUpPool: It needs something"],
  [{ opponentInfo: undefined }, "opponentInfo: Nobody races alone"],
  [{ opponentInfo: { ...rivals, minDropRange: undefined } }, "opponentInfo.minDropRange: Give"],
  [
    { opponentInfo: { ...rivals, speedMultipliers: ["55-90:1", "80-99:1"] } },
    "opponentInfo.speedMultipliers: 80-99",
  ],
  [{ switches: [{ ...ramp, assetId: "slide" }] }, 'switches[0].assetId: There is no figure "slide"'],
  [{ switches: [{ ...ramp, actorAttributes: "jump=1" }] }, "switches[0].actorAttributes: It must be like"],
  [{ switches: [{ ...ramp, segment: 162 }] }, "switches: Behind the ramp on segment 162 the road falls"],
  [{ dropable: [{ segment: 99, name: "dropable_0", offsetX: 66 }] }, "dropable[0].offsetX: The road reaches"],
  [{ dropable: [{ segment: 99, name: "dropable_0", positionX: 4000 }] }, "dropable[0].positionX: The road"],
  [{ dropable: [{ segment: 155, name: "dropable_0", offsetX: 0 }] }, "dropable[0].segment: The ramp there"],
])("%j is told: %s", (change, complaint) => {
  expect(check(change).join("\n")).toContain(complaint);
});

// The task changes in the level and in the list alike, or the first sentence would say that the
// two differ. Index 0 is read, so no earlier rule may be broken. Here 300 seconds are 313 % of the
// 95.76 that the road takes.
test("each task needs the road that it is played on", () => {
  expect(check({ objective: { task: "time_trial", target: 300 } }, "time_trial")[0]).toContain(
    "of what the road takes",
  );
  // The single box makes one row, and the target 3 is itself allowed.
  expect(check({ objective: { task: "takedown", target: 3 } }, "takedown")[0]).toContain(
    "Take-downs need 4 or 5 rows",
  );
  // One ramp gives 3 jumps in three laps, where three ramps would give 9. The target 2 stays below
  // 0.75 * 3 = 2.25, so only the number of ramps is told.
  expect(check({ objective: { task: "air_time", target: 2 } }, "air_time")[0]).toContain("needs 3 ramps");
});
