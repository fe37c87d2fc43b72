import { CASH } from "../../src/newgameproject/profile/CurrencyWallet.ts";
import { PlayerRankInfo } from "../../src/newgameproject/profile/PlayerRankInfo.ts";
import { ItemKind } from "../../src/newgameproject/shop/ItemKind.ts";
import { itemTable } from "../../src/newgameproject/shop/itemTable.ts";
import { PURCHASE } from "../../src/newgameproject/shop/PurchaseStatus.ts";
import { Storage } from "../../src/platform/files/Storage.ts";

/** Cash for each point of experience, on average, including the pay for won missions. */
const CASH_PER_POINT = 0.018;
/** The share of his cash that a player has spent on guns. The rest went into planes, crates and gadgets. */
const SHARE_FOR_GUNS = 0.5;

/** Guns whose shots end right in front of the plane, or fly in an arc. Robots can't hit anything with them. */
const TRICKY = ["fireGun", "shotGun5", "grenadeLauncher"];

/** Returns the most expensive gun that a player has bought when he reaches this rank, or null if he has none. */
export function findBoughtGun(rank: number): string | null {
  const earned = PlayerRankInfo.ranks.slice(0, rank).reduce((sum, { XP, Rewards }) => {
    const [, reward = 0] = Rewards.find(([name]) => name.toUpperCase() === "REGULARCURRENCY") ?? [];
    return sum + XP * CASH_PER_POINT + Number(reward);
  }, 0);
  const guns = [...itemTable.values()]
    .filter(({ kind, requiredRank }) => kind === ItemKind.RIFLE && requiredRank <= rank)
    .filter(({ id }) => !TRICKY.includes(id))
    .map((gun) => ({ id: gun.id, price: gun.getPrice(PURCHASE, CASH) }))
    .filter(({ price }) => price <= earned * SHARE_FOR_GUNS)
    .sort((a, b) => b.price - a.price);
  return guns[0]?.id ?? null;
}

/** Sets all attributes of a gun to their first level or to their last. */
export function setUpgrades(gun: string, isUpgraded: boolean): void {
  const item = itemTable.get(gun);
  if (!item) throw new Error(`The shop has no "${gun}".`);
  Storage.put(gun, item.item.attributes.map(({ length }) => `${isUpgraded ? length - 1 : 0}|`).join(""));
}
