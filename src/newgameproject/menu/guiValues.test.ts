/*
 * Sets the static player state anew for each row, then reads a bar's `now` and `most` through
 * getGuiValue as one string.
 */
import { expect, test } from "vitest";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";
import { GUIDataBarNonUpgradable } from "./bars/GUIDataBarNonUpgradable.ts";
import { getGuiValue } from "./guiValues.ts";

// Two stamina points fill block 2, since 2 >= 2, but not block 3.
test.each([
  { player: { currentRank: 1, xp: 20 }, value: "xp", shown: "20 of 100" },
  { player: { currentRank: 2, xp: 0 }, value: "xp", shown: "100 of 100" },
  { player: { stamina: 2 }, value: "stamina|2", shown: "1 of 1" },
  { player: { stamina: 2 }, value: "stamina|3", shown: "0 of 1" },
  { player: {}, value: "nobody knows this", shown: "0 of 1" },
])("with $player, a bar of $value shows $shown", ({ player, value, shown }) => {
  // Rank 2 is the last one here, so its bar takes 100 for both numbers, although xp is 0.
  PlayerRankInfo.ranks = [0, 100].map((XP) => ({ Name: "", XP, Rewards: [], Unlocks: [] }));
  Object.assign(PlayerProfile, player);
  const { now, most } = getGuiValue(value, new GUIDataBarNonUpgradable(new EntityMapInfo()));
  expect(`${now()} of ${most()}`).toBe(shown);
});
