/*
 * Loads the areas again and again over the same storage to check what the third area, at index 2,
 * remembers of its missions. Random numbers are fixed, so a result that changes with them shows
 * that a mission was drawn anew.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { AssetStore } from "../../../platform/files/AssetStore.ts";
import { Storage } from "../../../platform/files/Storage.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { Area } from "../../levels/Area.ts";

const FILE = "jsonFiles/sideMission.json";
const KEY = "3_SELECTED_MISSIONS";

const load = () => {
  Area.loadAll();
  return Area.areas[2]?.selectedMissions.map(({ name, chosenIndex }) => `${name} ${chosenIndex}`);
};

test("each area keeps the side missions that it has drawn, and replaces damaged ones", () => {
  AssetStore.put(FILE, readFileSync(`art/data/${FILE}`, "utf8"));
  PlatformService.replaceRandom(() => 0.5);
  const first = load();
  expect(first).toEqual(["TimeChallenge 1", "WaveChallenge 1"]);
  expect(Storage.get(KEY)).toBe("TimeChallenge_1_-999_-999_WaveChallenge_1_-999_-999");
  PlatformService.replaceRandom(() => 0);
  expect(load()).toEqual(first);
  expect(Storage.get(KEY)).toBe("TimeChallenge_1_0.0_0.0_WaveChallenge_1_0.0_0.0");
  // Neither size 7 nor the mission "Nobody" can be used, yet the area must still end up with two
  // missions.
  Storage.put(KEY, "TimeChallenge_7_Nobody_1");
  expect(load()).toHaveLength(2);
});

test("a mission keeps its size until it is won, and its wins are saved", () => {
  Storage.put(KEY, "TimeChallenge_1_0.0_0.0_WaveChallenge_1_0.0_0.0");
  const sizes = () => {
    Area.loadAll();
    return Area.areas[2]?.missions.slice(0, 3).map(({ chosenIndex, winCount }) => [chosenIndex, winCount]);
  };
  const [boss, time, wave] = [
    [0, 0],
    [1, 0],
    [1, 0],
  ] as const;
  // The saved sizes must win over whatever is drawn. The last value, 0.9, stays in force for the
  // wins below.
  for (const random of [0, 0.5, 0.9]) {
    PlatformService.replaceRandom(() => random);
    expect(sizes()).toEqual([boss, time, wave]);
  }
  const win = (place: number) => {
    const mission = Area.areas[2]?.missions[place];
    mission?.markWon();
    return mission?.chosenIndex;
  };
  // The second mission goes from size 1 to 0, then to 2, and stays there at its third win.
  expect([win(0), win(1), win(1), win(1)]).toEqual([1, 0, 2, 2]);
  expect(sizes()).toEqual([[1, 1], [2, 3], wave]);
});
