/*
 * Tests how the player's progress is saved, read back and repaired: levels, grades, ranks,
 * currencies, coins, plane and volume. The tests work on the real stores, put raw texts into
 * Storage or AssetStore, and then compare what the game makes of them. A load has to follow the
 * writing, because the stores take over saved texts at that moment. Storage is shared by the whole
 * file, and just the keys listed in beforeEach are removed between tests.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { Debug } from "../../platform/Debug.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { CoinsCollectedStore } from "./CoinsCollectedStore.ts";
import { CASH, CurrencyWallet, GOLD } from "./CurrencyWallet.ts";
import { PlayerProfile } from "./PlayerProfile.ts";
import { PlayerRankInfo } from "./PlayerRankInfo.ts";

/**
 * Writes the saved texts first and loads the levels last, so that LevelInfo.load() finds both the
 * progress and the list of 14 levels. Indexes run from 0 to 13, while the displayed names run from
 * 1 to 14.
 */
function loadLevels(saved: Readonly<Record<string, string>>) {
  for (const [key, value] of Object.entries(saved)) Storage.put(key, value);
  const levels = Array.from({ length: 14 }, (_, index) => ({
    name: "",
    displayName: `${index + 1}`,
    area: "01",
    Mission: String(index + 1).padStart(2, "0"),
    objective: "race",
  }));
  AssetStore.put("jsonFiles/levelInfo.json", JSON.stringify({ levels }));
  LevelInfo.load();
}

// Without this, the levels, coins or pending ranks of one test would leak into the next one.
beforeEach(() => {
  for (const key of [
    "LEVELS_COMPLETED",
    "lastLevelUnlocked_NEW",
    "coinsCollected",
    "totalCoins",
    "rankRewardsPending",
  ])
    Storage.remove(key);
});

// The saved list holds indexes, so "11|" means the level displayed as 12. Searching the text for
// "1|" would also find index 1, the level displayed as 2; whole entries have to be compared.
test("level 12 counts as won, level 2 doesn't", () => {
  loadLevels({ LEVELS_COMPLETED: "11|" });
  const done = LevelInfo.levels.toArray().filter((level) => level.completed);
  expect(done.map((level) => level.index)).toEqual([11]);
});

test("a damaged number of open levels doesn't close levels that were won", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  loadLevels({ lastLevelUnlocked_NEW: "", LEVELS_COMPLETED: "0|1|2|" });
  // The levels 0, 1 and 2 are won, and winning 2 opens 3, which makes four open levels although
  // the saved number is unreadable.
  expect(LevelInfo.levels.toArray().filter(({ unlocked }) => unlocked)).toHaveLength(4);
  vi.restoreAllMocks();
});

// The split begins new groups at missions 5 and 9, so the 14 levels fall into groups of 4, 4 and
// 6. The first group gets "A+", the second "B-", and the third, which has no grade, gets "--" for
// each level. That makes two characters per level, 28 in all.
test("grades for groups of levels become grades for each level, once", () => {
  AssetStore.put("jsonFiles/levelSplit.json", JSON.stringify(["01-5", "01-9"]));
  loadLevels({ InGameRankKeyEpisode1: "1234A+B-" });
  const expected = "A+A+A+A+B-B-B-B-------------";
  expect([LevelInfo.rankString, Storage.get("InGameRankKeyEpisode1")]).toEqual([expected, null]);
  // The old key is gone by now, so this second load has to find the converted grades and must not
  // convert them again.
  loadLevels({});
  expect(LevelInfo.rankString).toBe(expected);
});

test.each([
  { name: "the newest level opens the next one", open: 3, won: 3, after: 4 },
  { name: "an old level changes nothing", open: 7, won: 2, after: 7 },
  { name: "the last level has no next one", open: 13, won: 13, after: 13 },
])("winning $name", ({ open, won, after }) => {
  loadLevels({ lastLevelUnlocked_NEW: String(open) });
  LevelInfo.setCurrentLevel(won);
  LevelInfo.unlockNextLevel();
  const isOpen = LevelInfo.levels.toArray().map((level) => level.unlocked);
  // The index of the last open level must agree with the saved number, for example 4 in both after
  // level 3 was won.
  expect(isOpen.lastIndexOf(true)).toBe(after);
  expect(Storage.get("lastLevelUnlocked_NEW")).toBe(String(after));
});

// Each need counts from the rank before it: 350 - 100 reaches rank 2, and 250 - 200 reaches rank 3
// with 50 left. When rank 3 is the last one, the rest is dropped and 0 remains. Both ranks passed
// on the way are pending, not just the last.
test.each([
  { needs: [0, 100, 200], rank: 3, xp: 0, pending: "2,3," },
  { needs: [0, 100, 200, 1000], rank: 3, xp: 50, pending: "2,3," },
])("350 points of experience with ranks at $needs", ({ needs, rank, xp, pending }) => {
  const ranks = needs.map((need) => ({ Name: "", XP: String(need) }));
  AssetStore.put("jsonFiles/ranks.json", JSON.stringify({ ranks }));
  PlayerRankInfo.load();
  Object.assign(PlayerProfile, { currentRank: 1, xp: 0 });
  PlayerProfile.addXP(350);
  const { currentRank, xp: left } = PlayerProfile;
  expect([currentRank, left, Storage.get("rankRewardsPending")]).toEqual([rank, xp, pending]);
  PlayerProfile.removePendingRankReward(2);
  expect(Storage.get("rankRewardsPending")).toBe("3,");
});

test("gold comes in whole pieces, cash doesn't", () => {
  CurrencyWallet.addCurrency(2.9, GOLD);
  CurrencyWallet.addCurrency(2.5, CASH);
  // Cash starts at 100, hence 102.5. Neither key is removed in beforeEach, so these sums need a
  // wallet that no earlier test has touched.
  expect([Storage.get("PC"), Storage.get("RC")]).toEqual(["2", "102.5"]);
  const prices = [
    [102.5, CASH],
    [103, CASH],
    [-1, GOLD],
    [5, 2],
    [5, 7],
  ] as const;
  // A price equal to the balance can be paid, a negative one can't, and the unknown currency 7 is
  // refused.
  expect(prices.map(([amount, currency]) => CurrencyWallet.canAfford(amount, currency))).toEqual([
    true,
    false,
    false,
    true,
    false,
  ]);
});

// The first access stores 100 coins even when nothing is added. With 200 more the player has 300,
// so 301 is refused and leaves the total as it was, and 300 brings it to exactly 0.
test("prizes are added to the first coins, and can't be overspent", () => {
  CoinsCollectedStore.addCoins(0);
  expect([Storage.get("totalCoins"), Storage.get("coinsCollected")]).toEqual(["100", "{}"]);
  CoinsCollectedStore.addCoins(200);
  expect([CoinsCollectedStore.spendCoins(301), CoinsCollectedStore.spendCoins(300)]).toEqual([false, true]);
  expect(Storage.get("totalCoins")).toBe("0");
});

test("a saved dictionary loads without its damaged parts", () => {
  const log = vi.spyOn(Debug, "log");
  Storage.put("totalCoins", "350");
  const { coinsCollected } = CoinsCollectedStore;
  coinsCollected.put(1, 5);
  coinsCollected.put(2, 7);
  // Cuts off the closing brace and appends an entry without "=", which gives "{1=5, 2=7, 100}".
  // The dictionary is then cleared, so that the two good entries can come back only through
  // load().
  Storage.put("coinsCollected", `${coinsCollected.toString().slice(0, -1)}, 100}`);
  coinsCollected.clear();
  CoinsCollectedStore.load();
  expect(coinsCollected.toString()).toBe("{1=5, 2=7}");
  expect(log.mock.calls.map(([line]) => line)).toEqual([
    expect.stringContaining('"coinsCollected"'),
    expect.stringContaining('"totalCoins"'),
  ]);
  expect(CoinsCollectedStore.getTotalCoins()).toBe(350);
});

// P1 to P13 are the limits tested here: a number just outside them or a text without a number
// falls back to P1.
test.each([
  { saved: "P13", skin: "P13" },
  { saved: "P14", skin: "P1" },
  { saved: "P0", skin: "P1" },
  { saved: "wing", skin: "P1" },
])("a player whose plane is saved as '$saved' flies $skin", ({ saved, skin }) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  Storage.put("currentSkin", saved);
  expect(PlayerProfile.currentSkin).toBe(skin);
  vi.restoreAllMocks();
});

// Steps of 0.1 aren't exact in floating point: ten of them taken from 1 leave about 1.4e-16, which
// would still count as sound. Twelve presses also go past the lower end, and the result has to be
// exactly 0, not negative.
test("the sound stays off after the player has turned it down step by step", () => {
  for (let press = 0; press < 12; press++) {
    PlayerProfile.setSoundVolume(PlayerProfile.soundVolume - 0.1);
    PlayerProfile.setMusicVolume(PlayerProfile.musicVolume - 0.1);
  }
  expect([PlayerProfile.soundVolume, PlayerProfile.musicVolume]).toEqual([0, 0]);
});
