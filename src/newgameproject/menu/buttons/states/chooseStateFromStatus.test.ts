/*
 * Checks the state names that `chooseStateFromStatus` derives from purchase status, price and
 * balance, for a button that has build states. The shop comes from the shared fixture and the
 * ranks from JSON, and both are set up again before each test. The table covers single calls, and
 * the last test follows a gun from its purchase into its build.
 */
import { beforeEach, expect, test } from "vitest";
import { AssetStore } from "../../../../platform/files/AssetStore.ts";
import { CASH, CurrencyWallet, GOLD } from "../../../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../../../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../../../profile/PlayerRankInfo.ts";
import { InformationUnit } from "../../../shop/InformationUnit.ts";
import { PurchaseDialogs } from "../../../shop/PurchaseDialogs.ts";
import { PURCHASE, UNLOCK } from "../../../shop/PurchaseStatus.ts";
import { levels, openShop, priced } from "../../../shop/shopFixture.ts";
import { chooseStateFromStatus } from "./chooseStateFromStatus.ts";

/**
 * `more` is spread last, so an item can replace the unlock price as well as add a build time.
 */
const cost = (buildCost: string, more: object = {}) => priced(buildCost, { unlockCost: "5,0,0", ...more });

beforeEach(() => {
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
  openShop({
    Rifles: {
      late: cost("0,300,0"),
      gun: cost("0,300,0", { purchaseBuildTime: "1H 0M 0S" }),
      own: { damage: levels([1, 2], "0,100,0"), ...cost("0,300,0") },
      fine: { damage: levels([1], "0,100,0"), ...cost("0,300,0") },
    },
    Gadgets: { drink: cost("2,40,0") },
  });
  InformationUnit.grantItem("own");
  InformationUnit.grantItem("fine");
});

// Settled states such as "purchased" come before any look at the price, so those rows need no
// money. `gun` has no gold price, which gives null instead of an "insufficient" state.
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
    Object.assign(CurrencyWallet, { gold, cash });
    // With `true`, `gun` is named "canBuild". `drink` still gets "canPurchase", because
    // consumables skip the build states.
    expect(chooseStateFromStatus(item, index, currency, true)).toBe(state);
  },
);

test("an item that is being built can only be sped up, for gold", () => {
  Object.assign(CurrencyWallet, { gold: 6, cash: 300 });
  // This uses up the 300 cash and starts the one-hour build, so the status becomes BUILDING and
  // the speed-up cost decides the name.
  PurchaseDialogs.buyOrBuild("gun", PURCHASE, CASH);
  const ask = () => [GOLD, CASH].map((currency) => chooseStateFromStatus("gun", PURCHASE, currency, true));
  // Cash gives null because a speed-up has no cash cost, not because the wallet is short of it.
  expect(ask()).toEqual(["canSpeedBuild", null]);
  CurrencyWallet.gold = 5;
  expect(ask()).toEqual(["insufficientSpeedBuildCredits", null]);
});
