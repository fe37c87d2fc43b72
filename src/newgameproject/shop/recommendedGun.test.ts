import { beforeEach, expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { GameMode } from "../levels/GameMode.ts";
import { GunLoadout } from "./GunLoadout.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { getRecommendedGun } from "./recommendedGun.ts";

const MERCENARY = 1004;
const SAVIOUR = 1002;

const attribute = (value: number) => [{ value: String(value), upgradeCost: "0,0,0", buildTime: "0H 0M 0S" }];
const gun = (damage: number) => ({
  Damage: attribute(damage),
  Shots: attribute(100),
  Reach: attribute(1),
  Luck: attribute(5),
  "Lucky hit": attribute(100),
  ItemInfo: {
    displayName: "Gun",
    buildCost: "0,1,0",
    unlockCost: "0,0,0",
    purchaseBuildTime: "0H 0M 0S",
    unlockBuildTime: "0H 0M 0S",
    equipable: "true",
  },
});

beforeEach(() => {
  const Rifles = { pea: gun(1), star: gun(3), sun: gun(8), moon: gun(9) };
  AssetStore.put("jsonFiles/shop.json", JSON.stringify({ Rifles }));
  InformationUnit.loadShopCatalog();
  for (const owned of ["pea", "star", "sun"]) InformationUnit.getItem(owned)?.onPurchaseCompleted();
  GunLoadout.resetLists();
});

test.each([
  { mode: MERCENARY, carried: null, advice: "sun" },
  { mode: MERCENARY, carried: "pea", advice: "sun" },
  { mode: MERCENARY, carried: "sun", advice: null },
  // Anything will do there.
  { mode: SAVIOUR, carried: "pea", advice: null },
])("in mode $mode, with $carried on the plane, the player hears of $advice", ({ mode, carried, advice }) => {
  GameMode.current = new GameMode(mode);
  if (carried) GunLoadout.equip(carried, 0);
  expect(getRecommendedGun(0)).toBe(advice);
  // That place isn't his yet.
  expect(getRecommendedGun(1)).toBeNull();
});
