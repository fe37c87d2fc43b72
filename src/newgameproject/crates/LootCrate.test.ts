/*
 * Checks what crates hold, both with fixed rolls and over thousands of draws. The statistical
 * tests replace the random source with a repeatable one, so that a result near a limit doesn't
 * change from run to run. The others open a small shop with a single rifle and, where the path
 * through a draw matters, feed in the exact numbers it asks for. Since drawing also gives the
 * things to the player, several tests look at the wallet, the owned weapons or the loadout
 * afterwards.
 */
import { expect, test, vi } from "vitest";
import { shop } from "../../../art/balance/shop.file.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { repeatableNumbers } from "../../platform/loop/ManualFrames.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { GunAndMeleeItems } from "../shop/GunAndMeleeItems.ts";
import { GunLoadout } from "../shop/GunLoadout.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { itemTable } from "../shop/itemTable.ts";
import { PurchaseDialogs } from "../shop/PurchaseDialogs.ts";
import { PURCHASE } from "../shop/PurchaseStatus.ts";
import { openShop, priced } from "../shop/shopFixture.ts";
import * as LootCrate from "./LootCrate.ts";
import { itemRarities } from "./lootTables.ts";

// The rolls lie on both sides of each border: 84 is the last common roll of a Common crate and 85
// the first rare one. In a Legendary crate even a roll of 1 is epic, because the shares before it
// are zero.
test.each([
  { crate: "Common", rolls: [1, 84, 85, 100], rarities: "common common rare rare" },
  { crate: "Legendary", rolls: [1, 80, 81], rarities: "epic epic legendary" },
] as const)("a $crate crate holds its share of rare things", ({ crate, rolls, rarities }) => {
  expect(rolls.map((roll) => LootCrate.chooseRarity(crate, roll)).join(" ")).toBe(rarities);
});

test.each([
  { crate: "Common", percent: [84, 16, 0, 0] },
  { crate: "Rare", percent: [0, 78, 18, 4] },
  { crate: "Legendary", percent: [0, 0, 80, 20] },
] as const)("many $crate crates together hold the right shares", ({ crate, percent }) => {
  let seed = 7;
  PlatformService.replaceRandom(() => {
    // The seed never becomes zero, since the modulus is prime, and the products stay small enough
    // to be exact. The first seed after 7 is 117649.
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  });
  const drawn = Array.from({ length: 5000 }, () => LootCrate.draw(crate)).flat();
  for (const [index, rarity] of itemRarities.entries()) {
    const share = (100 * drawn.filter((loot) => loot.rarity === rarity).length) / drawn.length;
    // A share may be off by less than one percentage point, but an expected zero must be exact: a
    // single thing among the 15000 drawn is already about 0.007 percent, which is above 0.001.
    expect(Math.abs(share - (percent[index] ?? 0)), rarity).toBeLessThan(percent[index] ? 1 : 0.001);
  }
});

/** The value of a bar of gold, in cash. */
const GOLD_WORTH = 250;
/**
 * The price in gold counts only if there is none in cash; 4 gold are then worth 1000.
 */
const getPrice = (id: string) =>
  InformationUnit.getPrice(id, PURCHASE, CASH) || InformationUnit.getPrice(id, PURCHASE, GOLD) * GOLD_WORTH;

const getMoney = ({ itemId, amount }: LootCrate.Loot) =>
  amount * ({ RegularCurrency: 1, PremiumCurrency: GOLD_WORTH }[itemId] ?? 0);

function getWorth(loot: LootCrate.Loot): number {
  const item = itemTable.get(loot.itemId);
  // A draw adds one part, while the amount of a weapon is the number of parts the player has now.
  // So the worth is that of one part, whatever the amount.
  if (item instanceof GunAndMeleeItems) return getPrice(item.id) / item.maxParts;
  return getMoney(loot) || getPrice(loot.itemId) * loot.amount;
}

const sum = (loot: readonly LootCrate.Loot[], measure: (thing: LootCrate.Loot) => number) =>
  loot.reduce((total, thing) => total + measure(thing), 0);

test.each([
  { crate: "Common", mostMoney: 0.6 },
  { crate: "Rare", mostMoney: 0.6 },
  { crate: "Legendary", mostMoney: 0 },
] as const)(
  "a $crate crate is always worth its price, but doesn't pay for the next",
  async ({ crate, mostMoney }) => {
    const catalogue = JSON.parse(String(await shop.description()));
    PlatformService.replaceRandom(repeatableNumbers(7));
    const crates: (readonly LootCrate.Loot[])[] = [];
    // Each player begins without a gun, and owns many in the end.
    for (let player = 0; player < 100; player++) {
      for (const id of itemTable.keys()) for (const key of [id, `${id}_parts`]) Storage.remove(key);
      openShop(catalogue);
      // The 40 crates of a player build on each other, so the limits are also tested when few or
      // no weapons are missing.
      for (let opened = 0; opened < 40; opened++) crates.push(LootCrate.draw(crate));
    }
    const price = getPrice(`${crate.toLowerCase()}Crate`);
    // The worst single crate has to pass this check, whereas the money below is an average over
    // all 4000 crates.
    expect(Math.min(...crates.map((loot) => sum(loot, getWorth)))).toBeGreaterThan(1.25 * price);
    expect(sum(crates.flat(), getMoney) / crates.length).toBeLessThanOrEqual(mostMoney * price);
  },
);

test("a crate holds weapon parts until no weapon of the class is missing, then money", () => {
  openShop({ Rifles: { popper: priced("0,1,0", { gunType: "common", maxParts: "2" }) } });
  CurrencyWallet.cash = 0;
  // For each thing: first its class, then the thing itself, then the weapon or another thing.
  const rolls = [1, 100, 0, 1, 100, 0, 1, 100, 0, 10];
  // The third thing takes four numbers: with both parts of the weapon collected, the choice among
  // no weapons still uses up the 0, and the 10 then picks the cash.
  vi.spyOn(PlatformService, "getRandomInt").mockImplementation(() => rolls.shift() ?? 0);
  const loot = LootCrate.draw("Common").map(({ itemId, amount }) => `${amount} ${itemId}`);
  expect(loot).toEqual(["1 popper", "2 popper", "200 RegularCurrency"]);
  expect(InformationUnit.isPurchased("popper")).toBe(true);
  expect(CurrencyWallet.cash).toBe(200);
});

test("no crate holds parts of a gun that is being built", () => {
  const guns = { gunType: "common", maxParts: "1", purchaseBuildTime: "0H 10M 0S" };
  openShop({ Rifles: { horn: priced("0,400,0", guns) } });
  CurrencyWallet.cash = 400;
  // Buying starts the build of ten minutes, so the gun is neither owned nor open to parts when the
  // crate is drawn.
  PurchaseDialogs.buyOrBuild("horn", PURCHASE, CASH);
  // The class, a part of the first weapon, and the thing that replaces it.
  const rolls = [1, 100, 0, 10, 1, 100, 0, 10, 1, 100, 0, 10];
  vi.spyOn(PlatformService, "getRandomInt").mockImplementation(() => rolls.shift() ?? 0);
  expect(LootCrate.draw("Common").map(({ itemId }) => itemId)).toEqual(Array(3).fill("RegularCurrency"));
  // One part would complete this gun, so it would be owned now if the crate had added any.
  expect(InformationUnit.isPurchased("horn")).toBe(false);
});

test("the first crate holds a whole gun, unless the player already has it", () => {
  openShop({ Rifles: { smg4: priced("0,400,0", { gunType: "common", maxParts: "7" }) } });
  // The gun comes after the random things, so only the last one is compared. Its amount is 7
  // because all parts are given at once.
  expect(LootCrate.draw("Common", true).at(-1)).toEqual({ itemId: "smg4", amount: 7, rarity: "common" });
  expect(GunLoadout.getPrimaryGunName(0)).toBe("smg4");
  // The gun is no longer missing, so the second call has no gift and draws all three things at
  // random.
  expect(LootCrate.draw("Common", true)).toHaveLength(3);
});
