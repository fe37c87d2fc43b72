import { beforeEach, expect, test, vi } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { GameMode } from "../levels/GameMode.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { PlayerInventory } from "./PlayerInventory.ts";
import { PlayerProfile } from "./PlayerProfile.ts";
import { giveRewardByName } from "./rewards.ts";

const ItemInfo = {
  buildCost: "0,1,0",
  unlockCost: "0,0,0",
  purchaseBuildTime: "0H 0M 0S",
  unlockBuildTime: "0H 0M 0S",
};
const item = { power: [{ value: "1", upgradeCost: "0,1,0", buildTime: "0H 0M 0S" }], ItemInfo };

beforeEach(() => {
  GameMode.current = null;
  AssetStore.put(
    "jsonFiles/shop.json",
    JSON.stringify({
      Rifles: { wideGun: item },
      Gadgets: { airstrike: item },
      consumable: { rareCrate: { ItemInfo } },
    }),
  );
  InformationUnit.loadShopCatalog();
});

test.each([
  { name: "RegularCurrency", amount: "250", key: "RC", saved: "250" },
  { name: "PREMIUMCURRENCY", amount: "2.9", key: "PC", saved: "2" },
  { name: "AdrenalinePack", amount: "3", key: "current_adrenaline", saved: "4" },
  { name: "airstrike", amount: "1", key: "current_airstrike", saved: "2" },
  { name: "MGDrone", amount: "2", key: "current_MachineGunDrone", saved: "3" },
  { name: "EnergyDrink", amount: "2", key: "storageEnergyDrink", saved: "2" },
  { name: "RefillEnergyBar", amount: "1", key: "storageStamina", saved: "10" },
  { name: "wideGun", amount: "1", key: "wideGun", saved: "0|" },
  { name: "rareCrate", amount: "1", key: "rareLootCrate", saved: "1" },
  { name: "RegularCurrency", amount: "much", key: "RC", saved: "250" },
])("the reward $name of $amount leaves $key at $saved", ({ name, amount, key, saved }) => {
  giveRewardByName(name, amount);
  expect(Storage.get(key)).toBe(saved);
});

test("gadgets that were won or bought are at hand in every mode", () => {
  GameMode.current = new GameMode(1004);
  PlayerInventory.addGadget("heavyDrone", 3);
  GameMode.current = new GameMode(1001);
  expect(PlayerInventory.getGadgetCount("heavyDrone")).toBe(4);
});

test("who is out of drinks is offered one", () => {
  const offer = vi.spyOn(ShellHooks, "offerForGold");
  Object.assign(PlayerProfile, { energyDrinks: 0, stamina: 4 });
  PlayerProfile.useEnergyDrink(null);
  expect(offer).toHaveBeenCalledExactlyOnceWith("energyDrink", null);
  expect(PlayerProfile.stamina).toBe(4);
});
