/*
 * Builds levels on a short road of 60 segments and checks what ends up in the shared race state
 * and on the road. Level settings go through JSON text and the real reader, so reading and
 * building are tested together. Mistakes are grouped by where they surface: some are refused while
 * reading, some while building, and some are logged while the race still loads. Before each test,
 * the fixture starts a race, and the pictures and tables that loading asks for are stored.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { picture } from "../../skeletal/skeletonFileFixture.ts";
import { UpgradeManager } from "../garage/UpgradeManager.ts";
import { initRace, race } from "../race.ts";
import { startRace } from "../raceFixture.ts";
import type { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { readLevelFile } from "./LevelFile.ts";
import { loadLevel } from "./RaceLoader.ts";

const TABLES = ["exportScales", "skeletonCollisions", "GameObjects/3dDeviations", "GameObjects/coinRewards"];
const LANES = { lanes: "2" };

beforeEach(() => {
  startRace([10, 10, 10, 0, 0]);
  AssetStore.put("Images/roadTexture.png", picture(8, 8));
  AssetStore.put("Images/decoImages/palm.png", picture(8, 8));
  // Loading a level reads these four tables; for the tests it is enough that they exist, so they
  // are empty.
  for (const table of TABLES) AssetStore.put(`Configs/${table}.csv`, "");
  AssetStore.put("jsonFiles/levelVsPackage.json", JSON.stringify({ levelInfo: {} }));
});

/**
 * The given settings come last and so replace the defaults. One that is undefined is dropped by
 * JSON.stringify, which removes the default too. Error messages begin with the path "x".
 */
const read = (level: object) =>
  readLevelFile(JSON.stringify({ laps: 2, deco: [], roads: ["0,60,0,0,0"], ...level }), "x");
function load(level: object) {
  // Loading adds its road to what the manager holds, so the previous race has to be cleared first.
  initRace();
  loadLevel(read(level));
}

/** Returns the indexes of all segments that pass a test. */
function listSegments(has: (segment: RoadSegment) => boolean): number[] {
  return RoadSegmentManager.getInstance()
    .segments.filter(has)
    .map(({ index }) => index);
}

test("numbers may be written as texts, and capitals in keys don't matter", () => {
  // With `laps` undefined, `LAPS` is the one key left that can give the number of laps, and 3.9 is
  // cut to 3.
  const level = read({
    LAPS: "3.9",
    laps: undefined,
    playerspeed: " 0.36f ",
    dropable: [{ segment: "7", NAME: "a" }],
  });
  expect(level).toMatchObject({ laps: 3, playerSpeed: 0.36, dropable: [{ segment: 7, name: "a" }] });
  expect(read({})).toMatchObject({
    objective: { task: "race", target: 3 },
    playerSpeed: 125,
    opponentInfo: null,
  });
});

test.each([
  [{ laps: undefined }, "x.laps"],
  [{ roads: ["1,2,3,4"] }, "x.roads[0]"],
  [{ roads: ["1,2,3,4,5.5"] }, "x.roads[0]"],
  [{ roads: [] }, "x.roads"],
  [{ groundRGBLight: "1,2,3" }, "x.groundRGBLight"],
  [{ coins: [{ startingSegment: 3, count: 2, ...LANES }] }, "x.coins[0].increment"],
  [{ coins: [{ increment: 3, count: 2, ...LANES }] }, "x.coins[0].startingSegment"],
])("%j can't be read", (level, place) => expect(() => read(level)).toThrow(place));

// The reader accepts these, since it checks shapes, not whether a name is known or a place is on
// the road. Segment 61, for one, is past the end of 60 segments.
test.each([
  [{ objective: { task: "picnic", target: 1 } }],
  [{ coins: [{ startingSegment: 1, profile: "loop", ...LANES }] }],
  [{ powerUps: [{ segment: 61, ...LANES }] }],
  [{ dropable: [{ segment: 1, name: "piano" }] }],
])("%j can't be built", (level) => expect(() => load(level)).toThrow());

test("a mistake in the ground's settings doesn't stop the race from loading", () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  expect(read({ groundTextureIterations: "many", textureScale: 1, gradient: { "0": {} } })).toMatchObject({
    groundTextureIterations: null,
    gradient: [],
  });
  load({ gradient: { "50-70": { rgbLightLeft: "1,2,3,4" } } });
  // Two entries come from reading, for the iterations and for the gradient key without an end, and
  // one from building, for the range that runs past segment 59.
  expect(log).toHaveBeenCalledTimes(3);
});

test("rows of coins follow each other, and stop at the end of the road", () => {
  load({
    coins: [
      { startingSegment: 10, increment: 2, count: 5, ...LANES },
      { segmentOffset: 4, increment: 0, count: 2, lanes: "1-3" },
      { segmentOffset: 30, increment: 1, count: 9, ...LANES },
    ],
  });
  // The first row ends at 10 + 5 * 2 = 20, so the second starts at 24, where an increment of 0
  // counts as 1. The third starts at 26 + 30 = 56 and is cut after 58.
  expect(listSegments(({ coins }) => coins.length > 0)).toEqual([10, 12, 14, 16, 18, 24, 25, 56, 57, 58]);
  expect(RoadSegmentManager.getSegment(24).coins).toHaveLength(2);
  // Five coins, then two segments with two lanes each, then three coins: 5 + 4 + 3.
  expect(race.coinsPlaced).toBe(12);
});

// A single segment needs its comma: "7" alone is neither a list nor a range, and places nothing.
// The range "50-90" is cut at 58.
test.each([
  [{ random: { images: ["palm"], increment: 20, offset: "0" } }, { 0: 2, 20: 2, 40: 2 }],
  [{ specific: { images: ["palm"], segments: "7," } }, { 7: 1 }],
  [{ specific: { images: ["palm"], segments: "7" } }, {}],
  [{ specific: { images: ["palm"], segments: 7 } }, {}],
  [{ specific: { images: ["palm"], segments: "7,", offset: "2-", baseOffset: true } }, { 7: 1 }],
  [{ specific: { images: ["palm"], segments: "7-9", onBothSides: true } }, { 7: 2, 8: 2, 9: 2 }],
  [{ specific: { images: ["palm"], segments: "50-90", increment: 4 } }, { 50: 1, 54: 1, 58: 1 }],
])("decorations are placed as %j says", (rule, expected) => {
  load({ deco: [rule] });
  const segments = listSegments(({ decos }) => decos.length > 0);
  expect(
    Object.fromEntries(segments.map((index) => [index, RoadSegmentManager.getSegment(index).decos.length])),
  ).toEqual(expected);
});

test("only the decoration beyond the end of the road is left out", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  // Segment 99 stands between two good ones, to show that those after a failure are still placed.
  load({ deco: [{ specific: { images: ["palm"], segments: "5,99,6" } }] });
  expect(listSegments(({ decos }) => decos.length > 0)).toEqual([5, 6]);
});

test("rivals with better places start ahead of the player, the others behind the start line", () => {
  const opponentInfo = {
    minSpeed: 90,
    maxSpeed: 110,
    totalRacers: 5,
    playerPosition: 3,
    speedMultipliers: ["20-30:0.9"],
  };
  load({ opponentInfo });
  const karts = race.aiRacers.map(({ place, segment, distance }) => [place, segment?.index, distance]);
  // With the player in place 3, two rivals are ahead of him. The others count back from the start
  // line: a distance of -5000 is five segments before the end of the loop, which is segment 60 - 5
  // = 55.
  expect(karts).toEqual([
    [2, 5, 5000],
    [1, 8, 8000],
    [4, 55, -5000],
    [5, 52, -8000],
    [6, 49, -11000],
  ]);
  const speeds = race.aiRacers.map(({ topSpeed }) => topSpeed);
  expect([Math.min(...speeds), Math.max(...speeds)]).toEqual([90, 110]);
  expect(race.playerCar?.place).toBe(3);
  expect(race.playerCar?.distance).toBe(race.playerCar?.position.z);
});

test.each([
  ["race", 100],
  ["time_trial", 100],
  ["air_time", 100],
  ["takedown", 116.5],
])("in a %s against a kart that is a tenth faster, rivals with a speed of 100 drive %f", (task, speed) => {
  vi.spyOn(UpgradeManager, "getPace").mockReturnValue(1.1);
  // Equal limits leave no room for chance in the speed.
  const speeds = { minSpeed: 100, maxSpeed: 100, speedMultipliers: [] };
  load({ objective: { task, target: 3 }, opponentInfo: { ...speeds, totalRacers: 1, playerPosition: 1 } });
  expect(race.aiRacers[0]?.topSpeed).toBeCloseTo(speed, 1);
});

test("between two ranges the colours of the ground blend", () => {
  const paint = (red: number) => ({ rgbLightLeft: `${red},0,0,255` });
  // The later range is given first, to show that the ranges get sorted.
  load({ gradient: { "20-30": paint(200), "0-10": paint(100) } });
  const reds = [0, 9, 10, 14, 19, 29, 30].map(
    (index) => RoadSegmentManager.getSegment(index).groundLightLeft?.r,
  );
  // The end of a range is not part of it, so segment 10 already blends. Red climbs by 10 per
  // segment, from 100 on segment 9 to 200 on segment 19, and segment 30 gets no colour from the
  // gradient.
  expect(reds).toEqual([100, 100, 110, 150, 200, 200, undefined]);
});

test("a race that was left during a jump doesn't move the kart of the next race", () => {
  // This height is static and outlives a race, so it still holds the lift when the next level is
  // loaded.
  TarmacDashMap.cameraHeight += TarmacDashMap.maxHeightLift;
  load({});
  expect(race.playerCar?.position.z).toBeCloseTo(4285.1, 1);
});

test("a second race keeps nothing of the first", () => {
  load({
    powerUpPool: ["shootable_1", "dropable_0"],
    coins: [{ startingSegment: 1, increment: 1, count: 3, ...LANES }],
  });
  // A music path of 0 still counts as given, which is what turns on the special music. The unknown
  // "bananas" lands in none of the three pools.
  load({ powerUpPool: ["shield_1", "bananas"], musicPath: 0 });
  expect([race.shootablePool, race.dropablePool, race.shieldPool]).toEqual([[], [], ["shield_1"]]);
  // The race length is 60 segments of 1000 units, driven twice.
  expect([race.coinsPlaced, race.musicPath, TarmacDashMap.raceLength]).toEqual([
    0,
    "audio/music/levelMusic8.ogg",
    120000,
  ]);
  expect(RoadSegmentManager.getInstance().segments).toHaveLength(60);
});
