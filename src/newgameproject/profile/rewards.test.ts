/*
 * Tests that rewards given by name end up in the right saved value, and that gadgets and energy
 * drinks behave as the profile promises. Before each test a small shop is opened and the game mode
 * is cleared, but balances in Storage carry over from one case to the next.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { Storage } from "../../platform/files/Storage.ts";
import { GameMode } from "../levels/GameMode.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { levels, openShop, priced } from "../shop/shopFixture.ts";
import { PlayerInventory } from "./PlayerInventory.ts";
import { PlayerProfile } from "./PlayerProfile.ts";
import { giveRewardByName } from "./rewards.ts";

const item = { power: levels([1]), ...priced() };

beforeEach(() => {
  GameMode.current = null;
  openShop({
    Rifles: { wideGun: item },
    Gadgets: { airstrike: item },
    consumable: { rareCrate: priced() },
  });
});

// Currency starts at 100 cash, and a gadget or drink at 1, so 3 adrenaline make 4. Names match in
// upper or lower case. The last row gives an unreadable amount and expects the 350 that the first
// row left, so the order of these rows matters.
test.each([
  { name: "RegularCurrency", amount: "250", key: "RC", saved: "350" },
  { name: "PREMIUMCURRENCY", amount: "2.9", key: "PC", saved: "2" },
  { name: "AdrenalinePack", amount: "3", key: "current_adrenaline", saved: "4" },
  { name: "airstrike", amount: "1", key: "current_airstrike", saved: "2" },
  { name: "MGDrone", amount: "2", key: "current_MachineGunDrone", saved: "3" },
  { name: "EnergyDrink", amount: "2", key: "storageEnergyDrink", saved: "3" },
  { name: "RefillEnergyBar", amount: "1", key: "storageStamina", saved: "10" },
  { name: "wideGun", amount: "1", key: "wideGun", saved: "0|" },
  { name: "rareCrate", amount: "1", key: "rareLootCrate", saved: "1" },
  { name: "RegularCurrency", amount: "much", key: "RC", saved: "350" },
])("the reward $name of $amount leaves $key at $saved", ({ name, amount, key, saved }) => {
  giveRewardByName(name, amount);
  expect(Storage.get(key)).toBe(saved);
});

// Added in one mode and counted in another: the 3 new drones join the 1 from the start.
test("the player can use his gadgets in every mode", () => {
  GameMode.current = new GameMode(1004);
  PlayerInventory.addGadget("heavyDrone", 3);
  GameMode.current = new GameMode(1001);
  expect(PlayerInventory.getGadgetCount("heavyDrone")).toBe(4);
});

test("a player without drinks is offered one", () => {
  const offer = vi.spyOn(ShellHooks, "confirmGoldPurchase");
  Object.assign(PlayerProfile, { energyDrinks: 0, stamina: 4 });
  // With no drink left, the call must ask for a purchase, pass its argument on and leave the
  // stamina at 4.
  PlayerProfile.useEnergyDrink(null);
  expect(offer).toHaveBeenCalledExactlyOnceWith("energyDrink", null);
  expect(PlayerProfile.stamina).toBe(4);
});
