/*
 * Checks a rank that has something to unlock but no rewards. Five points lead to rank 2: the
 * celebration must not be due, yet the kite must be unlocked. The list of pending ranks is read
 * after isDue, since that getter also drops ranks without rewards.
 */
import { expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { openShop, priced } from "../shop/shopFixture.ts";
import { ScreenRankUp } from "./ScreenRankUp.ts";

test("a rank without rewards isn't celebrated, but still opens new things", () => {
  const ranks = [
    { Name: "", XP: "0" },
    { Name: "", XP: "5", Unlocks: ["kite"] },
  ];
  AssetStore.put("jsonFiles/ranks.json", JSON.stringify({ ranks }));
  PlayerRankInfo.load();
  PlayerProfile.currentRank = 1;
  openShop({ Rifles: { kite: priced("40,0,0") } });
  PlayerProfile.addXP(5);
  expect(ScreenRankUp.isDue).toBe(false);
  expect([InformationUnit.isUnlocked("kite"), PlayerProfile.pendingRankRewards.value]).toEqual([true, []]);
});
