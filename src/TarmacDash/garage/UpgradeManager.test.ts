/*
 * Checks upgrades, vehicles and boosters against a small table that is written anew before each
 * test. It knows one vehicle, "green", whose five levels cost 100 to 500 coins and make each
 * attribute 1.1 to 1.5 times as good. The tests change stored levels, cash or boosters, load the
 * upgrades and then read the factors or drive a kart.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { CurrencyWallet } from "../../newgameproject/profile/CurrencyWallet.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import type { PlayerCar } from "../karts/PlayerCar.ts";
import { race } from "../race.ts";
import { startRace } from "../raceFixture.ts";
import { Bike } from "./Bike.ts";
import { Booster } from "./Booster.ts";
import type { AttributeName } from "./UpgradableAttribute.ts";
import { UpgradeManager } from "./UpgradeManager.ts";

const ATTRIBUTES = ["speed", "handling", "acceleration", "boost"] as const;

beforeEach(() => {
  const green = Object.fromEntries(
    ATTRIBUTES.map((name) => {
      // A boost is measured in seconds, so its levels are 5.5 to 7.5, which divided by the plain 5
      // give the same factors as the other attributes.
      const plain = name === "boost" ? 5 : 1;
      return [name, [1, 2, 3, 4, 5].map((level) => ({ cost: 100 * level, value: plain * (1 + level / 10) }))];
    }),
  );
  AssetStore.put("jsonFiles/upgrades.json", JSON.stringify({ green }));
  GameGlobals.equippedBike = "green";
  CurrencyWallet.cash = 0;
  Booster.initBoosterList();
});

/**
 * Gives all four attributes the same stored level. The text is stored before the attributes are
 * built, so it doesn't matter when they read it.
 */
function load(saved: string) {
  for (const name of ATTRIBUTES) Storage.put(`green${name}`, saved);
  UpgradeManager.loadUpgrades();
}

test("a mistake in the record of one vehicle leaves the others alone", () => {
  const told = vi.spyOn(console, "error").mockImplementation(() => {});
  const vehicle = { iap_id: "green", name: "Green", asset_id: "1", price: "0-0" };
  // Both records have the same id, but the first has a number as its price where a text is needed.
  // A single "green" in the list therefore shows that just one of them was dropped.
  AssetStore.put("Configs/BikeInfo.json", JSON.stringify({ bikeInfo: [{ ...vehicle, price: 5 }, vehicle] }));
  const { green } = JSON.parse(AssetStore.getText("jsonFiles/upgrades.json") ?? "");
  AssetStore.put("jsonFiles/upgrades.json", JSON.stringify({ red: {}, green }));
  Bike.loadBikeInfo();
  UpgradeManager.loadUpgrades();
  expect(Bike.list.map(({ id }) => id)).toEqual(["green"]);
  expect(UpgradeManager.get("green", "speed")).not.toBeNull();
  // One message for the vehicle with the wrong price, and one for "red", which has no attributes.
  expect(told).toHaveBeenCalledTimes(2);
});

test("each level is paid for once, up to the last one", () => {
  load("0");
  const speed = UpgradeManager.get("green", "speed");
  expect(speed?.upgrade()).toBe(false);
  // All five levels cost 1500 together, so 50 coins are left, and the sixth attempt must change
  // neither level nor cash.
  CurrencyWallet.cash = 1550;
  const history = Array.from({ length: 6 }, () => [speed?.upgrade(), speed?.getLevel(), CurrencyWallet.cash]);
  expect(history).toEqual([
    [true, 1, 1450],
    [true, 2, 1250],
    [true, 3, 950],
    [true, 4, 550],
    [true, 5, 50],
    [false, 5, 50],
  ]);
  // New objects are built here, so the level can only come from storage.
  UpgradeManager.loadUpgrades();
  expect(UpgradeManager.getFactor("speed")).toBe(1.5);
});

test.each([
  ["", 1],
  ["2", 1.2],
  ["-3", 1],
  ["1e9", 1],
  ["much", 1],
  ["77", 1.5],
])("a saved level of '%s' makes a kart %f times as good", (saved, factor) => {
  load(saved);
  expect(UpgradeManager.getFactor("speed")).toBe(factor);
});

test('the booster "Max Upgrade" gives the best values, but only to a vehicle with upgrades', () => {
  load("1");
  // This includes "Max Upgrade", which lifts the stored level 1 to level 5: 7.5 seconds instead of
  // 5.5.
  for (const booster of Booster.list) booster.active = true;
  expect([UpgradeManager.getFactor("boost"), UpgradeManager.getBoostDuration(5)]).toEqual([1.5, 7.5]);
  GameGlobals.equippedBike = "unheard of";
  expect([UpgradeManager.getFactor("boost"), UpgradeManager.getBoostDuration(4)]).toEqual([1, 4]);
});

test.each<[AttributeName, (kart: PlayerCar) => number]>([
  ["acceleration", (kart) => kart.speed],
  ["handling", (kart) => Math.abs(kart.position.x)],
  [
    "boost",
    (kart) => {
      kart.startBoost();
      let steps = 0;
      for (; kart.isBoosting; steps++) kart.update();
      return steps;
    },
  ],
])("an upgrade of %s has an effect on the road", (attribute, measure) => {
  // Only the attribute under test differs between the two drives, so the ratio of their results
  // shows its effect alone.
  const drive = (level: string) => {
    load("0");
    Storage.put(`green${attribute}`, level);
    UpgradeManager.loadUpgrades();
    const kart = startRace([0, 100, 0, 0, 0]);
    kart.speed = 0;
    race.steerLeftHeld = true;
    for (let step = 0; step < 20; step++) kart.update();
    return measure(kart);
  };
  // With one digit of precision, the ratio may differ from 1.5 by less than 0.05.
  expect(drive("5") / drive("0")).toBeCloseTo(1.5, 1);
});

test("boosters are counted, but never below 0", () => {
  Storage.put("Magnet_quantity", "2");
  const [magnet] = Booster.list;
  expect(magnet?.quantity).toBe(2);
  if (magnet) magnet.quantity = -1;
  expect(Storage.get("Magnet_quantity")).toBe("0");
});
