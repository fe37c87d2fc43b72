import { PlatformService } from "../../platform/page/PlatformService.ts";
import { giveRewardByName } from "../profile/rewards.ts";
import { GunAndMeleeItems } from "../shop/GunAndMeleeItems.ts";
import { GunLoadout } from "../shop/GunLoadout.ts";
import { itemTable } from "../shop/itemTable.ts";
import {
  type CrateRarity,
  FIRST_GUN,
  type ItemRarity,
  itemRarities,
  type LootEntry,
  lootTables,
  shares,
  WEAPON_PART,
} from "./lootTables.ts";

const ITEMS = 3;

/** One thing from a crate. The player already has it. */
export interface Loot {
  /** The id of a shop item, or the name of a reward. */
  readonly itemId: string;
  /** For a weapon, how many of its parts the player has now. */
  readonly amount: number;
  readonly rarity: ItemRarity;
}

const roll = (most = 100) => PlatformService.getRandomInt(1, most + 1);

/** Opens a crate: chooses three things at random and gives them to the player. */
export function draw(crate: CrateRarity, isFirst = false): readonly Loot[] {
  const gift = isFirst ? giveFirstGun() : [];
  const drawn = Array.from({ length: ITEMS - gift.length }, () => drawItem(chooseRarity(crate, roll())));
  return [...drawn, ...gift];
}

/** Returns nothing if the player already has the gun. */
function giveFirstGun(): readonly Loot[] {
  const gun = itemTable.get(FIRST_GUN);
  if (!(gun instanceof GunAndMeleeItems) || !gun.isMissing) return [];
  giveRewardByName(gun.id, "1");
  return [{ itemId: gun.id, amount: gun.partsCollected, rarity: "common" }];
}

export function chooseRarity(crate: CrateRarity, number: number): ItemRarity {
  let bound = 0;
  const band = shares[crate].findIndex((share) => {
    bound += share;
    return number <= bound;
  });
  return itemRarities[band] ?? "legendary";
}

function drawItem(rarity: ItemRarity): Loot {
  const table = lootTables[rarity];
  const [, name, amount] = find(table, roll());
  if (name !== WEAPON_PART) return grantItem(name, amount, rarity);
  const weapon = drawWeaponPart(rarity);
  if (weapon) {
    weapon.addPart();
    if (weapon.purchased) GunLoadout.welcome(weapon.id);
    return { itemId: weapon.id, amount: weapon.partsCollected, rarity };
  }
  const [mostWithoutParts] = table.at(-2) ?? [100];
  const [, otherName, otherAmount] = find(table, roll(mostWithoutParts));
  return grantItem(otherName, otherAmount, rarity);
}

const find = (table: readonly LootEntry[], number: number): LootEntry =>
  table.find(([upTo]) => number <= upTo) ?? [100, "RegularCurrency", 100];

function grantItem(itemId: string, amount: number, rarity: ItemRarity): Loot {
  giveRewardByName(itemId, String(amount));
  return { itemId, amount, rarity };
}

/** Returns a weapon that the player doesn't own yet, or null if he has all of them. */
function drawWeaponPart(rarity: ItemRarity): GunAndMeleeItems | null {
  const missing = [...itemTable.values()].filter(
    (item): item is GunAndMeleeItems =>
      item instanceof GunAndMeleeItems && item.isMissing && item.hasClass && item.weaponClass === rarity,
  );
  return missing[PlatformService.getRandomInt(0, missing.length)] ?? null;
}
