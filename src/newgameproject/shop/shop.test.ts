import { beforeEach, expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { BuildType, ItemBuilder } from "./ItemBuilder.ts";

const HOUR = 3_600_000;

let now = 0;

beforeEach(() => {
  now = Date.UTC(2025, 0, 1);
  Clock.replace(() => now);
  const damage = [{ value: "1" }, { value: "2" }, { value: "3" }];
  const gun = { damage, ItemInfo: { unlockCost: "0,50,0" } };
  AssetStore.put("jsonFiles/shop.json", JSON.stringify({ Rifles: { early: gun, late: gun, free: gun } }));
  const ranks = [
    { Name: "", XP: "0", Unlocks: ["early"] },
    { Name: "", XP: "5", Unlocks: ["late", "unknown"] },
  ];
  AssetStore.put("jsonFiles/ranks.json", JSON.stringify({ ranks }));
  PlayerRankInfo.load();
});

test.each([
  { rank: 1, open: [true, false, true] },
  { rank: 2, open: [true, true, true] },
])("at rank $rank the shop has unlocked what this rank and those before it do", ({ rank, open }) => {
  PlayerProfile.currentRank = rank;
  InformationUnit.loadShopCatalog();
  const ids = ["early", "late", "free"];
  expect(ids.map((id) => InformationUnit.getItem(id)?.unlocked)).toEqual(open);
});

test("what was paid is finished in time, even when the game was closed meanwhile", () => {
  InformationUnit.loadShopCatalog();
  ItemBuilder.enqueue("early", 100, BuildType.PURCHASE, HOUR, 0);
  ItemBuilder.enqueue("early", 0, BuildType.UPGRADE, 2 * HOUR, 0);
  ItemBuilder.enqueue("early", 0, BuildType.UPGRADE, 0, 0);
  now += HOUR + 1;
  Storage.put("buildQueue", `${Storage.get("buildQueue")}damaged:1|`);
  ItemBuilder.load();
  ItemBuilder.processCompletedBuilds();
  expect(InformationUnit.getItem("early")).toMatchObject({ purchased: true, currentLevels: [0] });
  now += HOUR;
  ItemBuilder.processCompletedBuilds();
  expect(Storage.get("buildQueue")).toBe("");
  InformationUnit.loadShopCatalog();
  expect(InformationUnit.getItem("early")).toMatchObject({ purchased: true, currentLevels: [1] });
});
