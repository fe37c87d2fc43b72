import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { GameMode } from "../levels/GameMode.ts";
import { ShellHooks, type SideMissionRules } from "../ShellHooks.ts";
import { GunLoadout } from "./GunLoadout.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { getRecommendedGun } from "./recommendedGun.ts";
import { gun, openShop } from "./shopFixture.ts";

afterEach(() => vi.restoreAllMocks());
beforeEach(() => {
  openShop({ Rifles: { pea: gun(1), star: gun(3), sun: gun(8), moon: gun(9) } });
  for (const owned of ["pea", "star", "sun"]) InformationUnit.getItem(owned)?.onPurchaseCompleted();
  GunLoadout.resetLists();
});

test.each([
  { mode: GameMode.MERCENARY, carried: null, advice: "sun" },
  { mode: GameMode.MERCENARY, carried: "pea", advice: "sun" },
  { mode: GameMode.MERCENARY, carried: "sun", advice: null },
  // Anything will do there.
  { mode: GameMode.SAVIOUR, carried: "pea", advice: null },
])("in mode $mode, with $carried on the plane, the player hears of $advice", ({ mode, carried, advice }) => {
  GameMode.current = new GameMode(mode);
  if (carried) GunLoadout.equip(carried, 0);
  expect(getRecommendedGun(0)).toBe(advice);
  // That place isn't his yet.
  expect(getRecommendedGun(1)).toBeNull();
});

test.each([
  // A sun has a power of 8000, a star of 3000.
  { gun: "sun", mode: GameMode.MERCENARY, mission: null, level: "ok" },
  { gun: "star", mode: GameMode.MERCENARY, mission: null, level: "veryLow" },
  { gun: "star", mode: GameMode.TIME_CHALLENGE, mission: 3400, level: "low" },
  { gun: "star", mode: GameMode.TIME_CHALLENGE, mission: 4800, level: "veryLow" },
  { gun: "star", mode: GameMode.STORY, mission: null, level: "ok" },
])("in mode $mode, for a mission that needs $mission, a $gun is $level", ({ gun, mode, mission, level }) => {
  GameMode.current = new GameMode(mode);
  const rules = mission === null ? null : ({ riflePower: mission } as SideMissionRules);
  vi.spyOn(ShellHooks, "getSideMissionRules").mockReturnValue(rules);
  expect(GunLoadout.getAmmoLevel(gun)).toBe(level);
});
