/*
 * Checks which state name `chooseState` returns for an item, an index and a currency at a given
 * balance. Before each test, the same small shop and rank list go into `AssetStore` as JSON and
 * are then loaded into the static classes that hold the game's state. A table covers single calls,
 * and the last test follows one gun during its build.
 */
import { beforeEach, expect, test } from "vitest";
import { AssetStore } from "../../../../platform/files/AssetStore.ts";
import { CASH, CurrencyWallet, GOLD } from "../../../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../../../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../../../profile/PlayerRankInfo.ts";
import { InformationUnit } from "../../../shop/InformationUnit.ts";
import { PurchaseDialogs } from "../../../shop/PurchaseDialogs.ts";
import { PURCHASE, UNLOCK } from "../../../shop/PurchaseStatus.ts";
import { chooseState } from "./chooseState.ts";

/**
 * Prices list gold first, then cash: "2,40,0" is 2 gold or 40 cash. The build time is zero unless
 * an item asks for more.
 */
const cost = (buildCost: string, purchaseBuildTime = "0H 0M 0S") => ({
  ItemInfo: { buildCost, unlockCost: "5,0,0", purchaseBuildTime, unlockBuildTime: "0H 0M 0S" },
});
const level = (value: string) => ({ value, upgradeCost: "0,100,0", buildTime: "0H 0M 0S" });

beforeEach(() => {
  const shop = {
    Rifles: {
      late: cost("0,300,0"),
      gun: cost("0,300,0", "1H 0M 0S"),
      own: cost("0,300,0"),
      fine: cost("0,300,0"),
    },
    Gadgets: { drink: cost("2,40,0") },
  };
  // `own` has a second damage level left to buy. `fine` has just one level, so at index 0 it is
  // "upgradeFull" even with 900 cash.
  Object.assign(shop.Rifles.own, { damage: [level("1"), level("2")], ...shop.Rifles.own });
  Object.assign(shop.Rifles.fine, { damage: [level("1")] });
  AssetStore.put("jsonFiles/shop.json", JSON.stringify(shop));
  AssetStore.put(
    "jsonFiles/ranks.json",
    JSON.stringify({
      ranks: [
        { Name: "", XP: "0" },
        { Name: "", XP: "5", Unlocks: ["late"] },
      ],
    }),
  );
  PlayerRankInfo.load();
  PlayerProfile.currentRank = 1;
  InformationUnit.loadShopCatalog();
  InformationUnit.grantItem("own");
  InformationUnit.grantItem("fine");
});

// Pairs of rows lie on both sides of a price, such as 300 and 299 cash for `gun`. Null means that
// this currency gets no offer, even with 900 of it.
test.each([
  { item: "late", index: UNLOCK, currency: GOLD, gold: 5, state: "canUnlock" },
  { item: "late", index: UNLOCK, currency: GOLD, gold: 4, state: "insufficientUnlockCredits" },
  { item: "late", index: UNLOCK, currency: CASH, state: "canUnlockByRank" },
  { item: "late", index: PURCHASE, currency: CASH, cash: 900, state: null },
  { item: "gun", index: PURCHASE, currency: CASH, cash: 300, state: "canBuild" },
  { item: "gun", index: PURCHASE, currency: CASH, cash: 299, state: "insufficientBuildCredits" },
  { item: "gun", index: PURCHASE, currency: GOLD, gold: 900, state: null },
  { item: "own", index: PURCHASE, currency: CASH, state: "purchased" },
  { item: "own", index: 0, currency: CASH, cash: 100, state: "canUpgrade" },
  { item: "own", index: 0, currency: CASH, cash: 99, state: "insufficientUpgradeCredits" },
  { item: "fine", index: 0, currency: CASH, cash: 900, state: "upgradeFull" },
  { item: "drink", index: PURCHASE, currency: GOLD, gold: 2, state: "canPurchase" },
  { item: "drink", index: PURCHASE, currency: CASH, state: "insufficientPurchaseCredits" },
])(
  "with $gold gold and $cash cash, $item at $index is $state",
  ({ item, index, currency, gold = 0, cash = 0, state }) => {
    // The rows share one wallet, so a balance that a row leaves out is set to 0 and can't carry
    // over from the row before.
    Object.assign(CurrencyWallet, { gold, cash });
    expect(chooseState(item, index, currency)).toBe(state);
  },
);

test("what is being built can only be hurried, for gold", () => {
  Object.assign(CurrencyWallet, { gold: 6, cash: 300 });
  PurchaseDialogs.buyOrBuild("gun", PURCHASE, CASH);
  const ask = () => [GOLD, CASH].map((currency) => chooseState("gun", PURCHASE, currency));
  expect(ask()).toEqual(["canSpeedBuild", null]);
  // For a build of one hour, 6 gold are enough and 5 are not.
  CurrencyWallet.gold = 5;
  expect(ask()).toEqual(["insufficientSpeedBuildCredits", null]);
});
