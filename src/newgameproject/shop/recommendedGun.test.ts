import { beforeEach, expect, test } from "vitest";
import { GameMode } from "../levels/GameMode.ts";
import { GunLoadout } from "./GunLoadout.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { getRecommendedGun } from "./recommendedGun.ts";
import { levels, openShop, priced } from "./shopFixture.ts";

const gun = (damage: number) => ({
  Damage: levels([damage]),
  Shots: levels([100]),
  Reach: levels([1]),
  Luck: levels([5]),
  "Lucky hit": levels([100]),
  ...priced(),
});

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
