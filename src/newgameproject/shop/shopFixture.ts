import { AssetStore } from "../../platform/files/AssetStore.ts";
import { InformationUnit } from "./InformationUnit.ts";

const AT_ONCE = "0H 0M 0S";

/** For tests: opens a shop with these items, by their category. */
export function openShop(categories: Readonly<Record<string, Readonly<Record<string, object>>>>): void {
  AssetStore.put("jsonFiles/shop.json", JSON.stringify(categories));
  InformationUnit.loadShopCatalog();
}

/** The prices of an item in that shop. It needs no rank and no time, unless `more` says so. */
export const priced = (buildCost = "0,1,0", more: object = {}) => ({
  ItemInfo: {
    buildCost,
    unlockCost: "0,0,0",
    purchaseBuildTime: AT_ONCE,
    unlockBuildTime: AT_ONCE,
    ...more,
  },
});

/** The levels of an attribute of an item. */
export const levels = (values: readonly (number | string)[], upgradeCost = "0,0,0", buildTime = AT_ONCE) =>
  values.map((value) => ({ value: String(value), upgradeCost, buildTime }));

/** A weapon of that shop; its power is a thousand times its damage. */
export const gun = (damage: number) => ({
  Damage: levels([damage]),
  Shots: levels([100]),
  Reach: levels([1]),
  Luck: levels([5]),
  "Lucky hit": levels([100]),
  ...priced(),
});
