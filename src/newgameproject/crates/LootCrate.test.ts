import { expect, test, vi } from "vitest";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { GunLoadout } from "../shop/GunLoadout.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { openShop, priced } from "../shop/shopFixture.ts";
import { chooseRarity, drawCrate } from "./LootCrate.ts";
import { itemRarities } from "./lootTables.ts";

test.each([
  { crate: "Common", rolls: [1, 76, 77, 96, 97, 100], rarities: "common common rare rare epic epic" },
  { crate: "Legendary", rolls: [1, 35, 36, 80, 81], rarities: "rare rare epic epic legendary" },
] as const)("a $crate crate holds its shares of rare things", ({ crate, rolls, rarities }) => {
  expect(rolls.map((roll) => chooseRarity(crate, roll)).join(" ")).toBe(rarities);
});

test.each([
  { crate: "Common", percent: [76, 20, 4, 0] },
  { crate: "Rare", percent: [30, 48, 18, 4] },
  { crate: "Legendary", percent: [0, 35, 45, 20] },
] as const)("over many $crate crates, the shares come out", ({ crate, percent }) => {
  let seed = 7;
  PlatformService.replaceRandom(() => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  });
  const drawn = Array.from({ length: 5000 }, () => drawCrate(crate)).flat();
  for (const [index, rarity] of itemRarities.entries()) {
    const share = (100 * drawn.filter((loot) => loot.rarity === rarity).length) / drawn.length;
    expect(Math.abs(share - (percent[index] ?? 0)), rarity).toBeLessThan(percent[index] ? 1 : 0.001);
  }
});

test("a part is drawn as long as a weapon of the class is missing, and money from then on", () => {
  openShop({ Rifles: { popper: priced("0,1,0", { gunType: "common", maxParts: "2" }) } });
  CurrencyWallet.cash = 0;
  // Of each thing first its class, then the thing, then the weapon or another thing.
  const rolls = [1, 100, 0, 1, 100, 0, 1, 100, 0, 20];
  vi.spyOn(PlatformService, "getRandomInt").mockImplementation(() => rolls.shift() ?? 0);
  const loot = drawCrate("Common").map(({ itemId, amount }) => `${amount} ${itemId}`);
  expect(loot).toEqual(["1 popper", "2 popper", "80 RegularCurrency"]);
  expect(InformationUnit.isPurchased("popper")).toBe(true);
  expect(CurrencyWallet.cash).toBe(80);
});

test("the first crate of all holds a whole gun, unless the player has it by then", () => {
  openShop({ Rifles: { smg4: priced("0,400,0", { gunType: "common", maxParts: "7" }) } });
  expect(drawCrate("Common", true).at(-1)).toEqual({ itemId: "smg4", amount: 7, rarity: "common" });
  expect(GunLoadout.getPrimaryGunName(0)).toBe("smg4");
  expect(drawCrate("Common", true)).toHaveLength(3);
});
