/*
 * Checks how the level code turns the chosen mode, the current level and the device's memory into
 * map paths, views, weapons, lives, stars and booster prices. The tests work on static fields that
 * the whole program shares, so a common setup first puts back a large device, no mode, a fresh
 * list of modes and the race with index 6. Most tests then select a mode or level and compare what
 * the static methods return or leave behind. Lives and stored ratings aren't reset between cases,
 * so a case either allows for what is left or builds on it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { ViewId } from "../ids/ViewId.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerProgress } from "../profile/PlayerProgress.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GameMode } from "./GameMode.ts";
import { Level } from "./Level.ts";
import { LevelInfo } from "./LevelInfo.ts";
import { chooseLevelView, choosePlayView, PlayView } from "./playView.ts";

/**
 * With the default empty name, the level counts as a race, because its path doesn't end in ".map".
 * Only the name "prologue" makes it a flight.
 */
const makeLevel = (index: number, name = "") =>
  new Level(index, { name, displayName: "", area: "01", Mission: "07", objective: "RACE" });

/**
 * Replaces the whole instance, so code under test can reach nothing of it but the memory.
 */
function setMemory(gigabytes: number) {
  Object.assign(GameApp, { instance: { platformUtilities: { getDeviceMemory: () => gigabytes } } });
}

beforeEach(() => {
  setMemory(8);
  GameMode.current = null;
  LevelInfo.gameModes = ArrayList.of(...GameMode.ids.map((id) => new GameMode(id)));
  LevelInfo.currentLevel = makeLevel(6);
});

afterEach(() => vi.restoreAllMocks());

const RACE = "maps/tarmacDash/area01/level07/level07";

// A device with exactly 1 GB already counts as small. Boss rush has no smaller map and keeps its
// path there, and a mode without an entry of its own takes the path of the chosen side mission.
test.each([
  { mode: "Story", memory: 1, map: RACE },
  { mode: "Saviour", memory: 8, map: "maps/survival/saviour/saviour.map" },
  { mode: "Saviour", memory: 1, map: "maps/survival/saviour_1GB/saviour.map" },
  { mode: "Mercenary", memory: 0.5, map: "maps/survival/mercenary_1GB/mercenary.map" },
  { mode: "BossRush", memory: 1, map: "maps/survival/bossRush/bossRush.map" },
  { mode: "SURVIVE WAVE", memory: 8, map: "chosen" },
])("$mode is played on $map with $memory GB of memory", ({ mode, memory, map }) => {
  vi.spyOn(ShellHooks, "getSideMissionMap").mockReturnValue("chosen");
  setMemory(memory);
  LevelInfo.selectGameModeByName(mode);
  expect([LevelInfo.getMapPath(makeLevel(6)), LevelInfo.getModeMapPath()]).toEqual([map, map]);
});

// An empty name is a race, while null means that no level is chosen. Only the story sends such a
// player to the selection, because the other modes are flights even without a level.
test.each([
  { mode: "Story", level: "", play: PlayView.RACE, entry: ViewId.PLAY },
  { mode: "Story", level: "prologue", play: PlayView.FLIGHT, entry: ViewId.PLAY },
  { mode: "Story", level: null, play: PlayView.RACE, entry: ViewId.LEVEL_SELECT },
  { mode: "Mercenary", level: "", play: PlayView.FLIGHT, entry: ViewId.PLAY },
  { mode: "Mercenary", level: null, play: PlayView.FLIGHT, entry: ViewId.PLAY },
])("level $level in mode $mode opens the right game", ({ mode, level, play, entry }) => {
  LevelInfo.selectGameModeByName(mode);
  LevelInfo.currentLevel = level === null ? null : makeLevel(0, level);
  expect([choosePlayView(), chooseLevelView()]).toEqual([play, entry]);
});

test("levels of the story have folders of their own", () => {
  expect(LevelInfo.getMapPath(makeLevel(0, "prologue"))).toBe("maps/episode1/prologue/prologue.map");
  expect(LevelInfo.getEpisodeMissionPath(makeLevel(6))).toBe("maps/episode1/area01/mission07");
});

test("a mode chooses the player's own weapons if they are strong enough", () => {
  // The player owns a single fitting item, for power 7000 and n = 1. Every other request gets
  // null, so the remaining slots show what the mode falls back on.
  vi.spyOn(ShellHooks, "getNthItemOfKind").mockImplementation((power, kind, n) =>
    power === 7000 && n === 1 ? `own weapon of kind ${kind}` : null,
  );
  const loadArmoury = vi.spyOn(ShellHooks, "applyModeLoadout");
  LevelInfo.selectGameModeByName("Mercenary");
  expect(GameMode.current).toMatchObject({
    chosenRifle: "own weapon of kind 1",
    chosenRifle2: "machineGun5",
    chosenMelee: "bat",
    chosenPistol: null,
  });
  expect(loadArmoury).toHaveBeenCalledExactlyOnceWith(1004);
});

// Saved lives are handed out only to a player with none left, and of these modes only in 1004. A
// negative count rises to 0.
test.each([
  { mode: null, lives: -1, after: 0 },
  { mode: 1001, lives: 0, after: 0 },
  { mode: 1004, lives: 0, after: 3 },
  { mode: 1005, lives: 0, after: 0 },
  { mode: 1004, lives: 2, after: 2 },
])("a player who starts mode $mode with $lives lives gets $after", ({ mode, lives, after }) => {
  GameMode.current = mode === null ? null : Object.assign(new GameMode(mode), { savedLives: 3 });
  // The method adds a difference, so the lives left by the case before must be taken off: after 3,
  // a start with 0 adds -3.
  PlayerProfile.addLives(lives - PlayerProfile.lives);
  LevelInfo.resetModeLoadout();
  expect(PlayerProfile.lives).toBe(after);
});

// The limits are 0, 40 and 70, and reaching one is enough: 39.9 earns one star and 40 earns two.
// The order of the cases matters, because the last one expects the 3 that the second has stored as
// the best rating.
test.each([
  { percent: 39.9, stars: "1", best: "1" },
  { percent: 70, stars: "3", best: "3" },
  { percent: 40, stars: "2", best: "3" },
])("$percent percent earn $stars stars, and the best rating stays", ({ percent, stars, best }) => {
  LevelInfo.updateStars(percent);
  const saved = ["LevelStarInfo_LevelCurrent7", "LevelStarInfo_Level7"].map((key) => Storage.get(key));
  expect(saved).toEqual([stars, best]);
});

// Level 3 reads row 4 and level 4, which has no row 5, falls back on row 0. The second five prices
// are twice the first five, or 1000 where the first is 0: 50 gives 100 and 9 gives 18. Level 2 is
// free, although row 0 has a price.
test.each([
  { level: 2, prices: [0, 0, 0, 0, 0, 1000, 1000, 1000, 1000, 1000], isFree: true },
  { level: 3, prices: [0, 50, 0, 0, 0, 1000, 100, 1000, 1000, 1000], isFree: false },
  { level: 4, prices: [0, 0, 0, 0, 9, 1000, 1000, 1000, 1000, 18], isFree: false },
])("boosters in level $level cost $prices", ({ level, prices, isFree }) => {
  GameGlobals.boosterCostTable = new DictionaryKeyValue();
  GameGlobals.boosterCostTable.put(0, { drone: 9 });
  GameGlobals.boosterCostTable.put(4, { magnet: 50 });
  LevelInfo.currentLevel = makeLevel(level);
  PlayerProgress.loadBoosterPrices();
  expect(PlayerProgress.boosterPrices).toEqual(prices);
  expect(PlayerProgress.boostersPurchased[0]?.value).toBe(isFree);
});
