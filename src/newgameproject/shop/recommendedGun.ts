import { CASH, CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { GunLoadout } from "./GunLoadout.ts";
import type { Information } from "./Information.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { ItemKind } from "./ItemKind.ts";
import { itemTable } from "./itemTable.ts";
import { PURCHASE } from "./PurchaseStatus.ts";

/** The player has to buy the second place. */
const hasSlot = (slot: number) => slot === 0 || InformationUnit.isPurchased("secondPrimaryGunSlot");

/** Returns the strongest suitable item of a kind, if it is stronger than `than`. */
function findStrongest(kind: number, isFit: (item: Information) => boolean, than = 0): string | null {
  let power = than;
  let best: string | null = null;
  for (const item of itemTable.values()) {
    const own = InformationUnit.getPower(item.id);
    if (item.kind !== kind || own <= power || !isFit(item)) continue;
    power = own;
    best = item.id;
  }
  return best;
}

/** Returns a weapon that the player owns but leaves at home, if it is stronger than the one he carries. */
const findStronger = (kind: number, carried: string | null) =>
  findStrongest(
    kind,
    ({ id, purchased }) => purchased && !GunLoadout.isEquipped(id),
    InformationUnit.getPower(carried),
  );

const canBuy = ({ id, unlocked }: Information) =>
  unlocked && CurrencyWallet.canAfford(InformationUnit.getPrice(id, PURCHASE, CASH), CASH);

/** True if the player has a gun, but not the cash for another one. */
export const isTooPoorForGun = () =>
  findStrongest(ItemKind.RIFLE, ({ purchased }) => purchased) !== null &&
  findStrongest(ItemKind.RIFLE, (item) => !item.purchased && canBuy(item)) === null;

/**
 * Returns the gun that helps a weak plane most: the player's best one to improve, else one to buy, else the first one
 * to save for.
 */
export function findGunToImprove(): string | null {
  const own = findStrongest(ItemKind.RIFLE, ({ purchased }) => purchased);
  return (
    own ?? findStrongest(ItemKind.RIFLE, canBuy) ?? InformationUnit.getIdsOfKind(ItemKind.RIFLE)[0] ?? null
  );
}

/**
 * Returns a stronger gun that the player owns, if the one on that place of the plane is too weak for the chosen mode.
 */
export function getRecommendedGun(slot: number): string | null {
  const carried = GunLoadout.getPrimaryGunName(slot);
  if (!hasSlot(slot) || (carried !== null && GunLoadout.getAmmoLevel(carried) === "ok")) return null;
  return findStronger(ItemKind.RIFLE, carried);
}

export function getRecommendedMelee(): string | null {
  const { melee } = GunLoadout;
  return GunLoadout.getAmmoLevel(melee) === "ok" ? null : findStronger(ItemKind.MELEE, melee);
}
