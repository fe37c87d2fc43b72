/*
 * Runs the configuration checks on the real data, then on copies with one slip each. Descriptions
 * from the art sources are turned into text once, while the module loads, and `read` falls back to
 * art/data for paths that aren't among them. The first test demands an empty list. The second
 * changes one piece of text in one file and looks for the sentence that should report it.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { dailyRewards } from "../../../art/balance/dailyRewards.file.ts";
import { rankList } from "../../../art/balance/ranks.file.ts";
import { shop } from "../../../art/balance/shop.file.ts";
import { upgrades, vehicleList } from "../../../art/garage/garage.file.ts";
import { levelList, levelPackages, levelSplit } from "../../../art/levels/races.file.ts";
import { checkConfiguration } from "./checkConfiguration.ts";

/**
 * The awaits below finish before a test starts, so `read` can stay synchronous, as
 * checkConfiguration needs it.
 */
const made = new Map<string, string>();
for (const { path, description } of [
  levelList,
  levelSplit,
  levelPackages,
  rankList,
  shop,
  dailyRewards,
  upgrades,
  vehicleList,
])
  made.set(path, String(await description()));
// checkWorlds only asks whether an atlas is null, so its text doesn't matter. Without an entry
// here, `read` would look for the atlas on the disk.
for (let world = 1; world <= 10; world++) made.set(`Images/levelPackage/level${world}/package.atlas`, "");
const read = (path: string) => made.get(path) ?? readFileSync(`art/data/${path}`, "utf8");

test("the game's own configuration has no mistakes", () => {
  expect(checkConfiguration(read)).toEqual([]);
});

test.each([
  ["jsonFiles/levelInfo.json", '"objective": "race"', '"objective": "run"', "must be one of RACE"],
  ["jsonFiles/levelInfo.json", '"Mission": "02"', '"Mission": "01"', "Mission 01 is at place 2"],
  ["jsonFiles/Character_Price.json", "skinpig_wr", "skinpigeon_wr", "skinpig_wr has no price."],
  [
    "jsonFiles/Character_Select_WR.json",
    "skinpig_wr",
    "skinpig_wr,skinpig_wr",
    "skinpig_wr is listed twice.",
  ],
  ["jsonFiles/ranks.json", "PremiumCurrency", "PremiumCurency", 'There is no reward "PremiumCurency".'],
  ["jsonFiles/ranks.json", '"XP": "0"', '"XP": 0', "ranks[0].XP must be a whole number in quotes"],
  ["jsonFiles/ranks.json", '"XP": "140000"', '"XP": "14000"', '"Champion" must need more experience'],
  ["jsonFiles/ranks.json", '"Rewards"', '"Reward"', 'The game doesn\'t read "Reward" here'],
  ["jsonFiles/shop.json", '"smg1"', '"smog1"', 'PlayerWeaponPool.ts has no gun "smog1".'],
  ["jsonFiles/sideMission.json", '"Timer": "', '"Timer": "60,', "needs as many timers as waves."],
  ["Configs/BoosterCost.json", "50-90", "late", 'must be levels like "4-5-6", but is "late"'],
  ["Configs/GameObjects/Scales.csv", "vfxScale;0.5", "vfxScale;half", '"vfxScale;half" has no valid value.'],
])("a slip in %s stops the build: %s as %s", (path, from, to, sentence) => {
  // Only the first match is replaced. If `from` no longer occurs in the file, nothing changes and
  // the case fails for lack of its sentence.
  const slip = (asked: string) => (asked === path ? read(asked).replace(from, to) : read(asked));
  expect(checkConfiguration(slip).join()).toContain(sentence);
});
