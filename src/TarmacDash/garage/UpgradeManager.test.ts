import { expect, test } from "vitest";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { Booster } from "./Booster.ts";
import { UpgradeManager } from "./UpgradeManager.ts";

test("the boost lasts longer with each level, and longest with the booster", () => {
  const levels = (first: number) => [1, 2, 3, 4, 5].map((level) => ({ cost: 100, value: first + level }));
  const [speed, handling, acceleration, boost] = [levels(0), levels(0), levels(0), levels(5)];
  const table = { green: { speed, handling, acceleration, boost } };
  AssetStore.put("jsonFiles/upgrades.json", JSON.stringify(table));
  UpgradeManager.load();
  Booster.load();
  const boostAt = (level: string) => {
    Storage.put("greenboost", level);
    return UpgradeManager.getBoostDuration(5);
  };
  expect(["0", "1", "5"].map(boostAt)).toEqual([5, 6, 10]);
  for (const booster of Booster.list) booster.active = true;
  expect(boostAt("0")).toBe(10);
  GameGlobals.equippedBike = "unheard of";
  expect(UpgradeManager.getBoostDuration(5)).toBe(5);
});

test("boosters are counted, and never below none", () => {
  Storage.put("Magnet_quantity", "2");
  Booster.load();
  const [magnet] = Booster.list;
  expect(magnet?.quantity).toBe(2);
  if (magnet) magnet.quantity = -1;
  magnet?.saveQuantity();
  expect(Storage.get("Magnet_quantity")).toBe("0");
});
