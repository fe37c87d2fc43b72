import { CASH, CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { GunLoadout } from "./GunLoadout.ts";
import type { Information } from "./Information.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { ItemKind } from "./ItemKind.ts";
import { itemTable } from "./itemTable.ts";
import { PURCHASE } from "./PurchaseStatus.ts";

/** The second place has to be bought. */
const hasSlot = (slot: number) => slot === 0 || InformationUnit.isPurchased("secondPrimaryGunSlot");

/** Stronger than so much, and of those the strongest. */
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

/** What the player owns and leaves at home, if it is stronger than what he carries. */
const findStronger = (kind: number, carried: string | null) =>
  findStrongest(
    kind,
    ({ id, purchased }) => purchased && !GunLoadout.isEquipped(id),
    InformationUnit.getPower(carried),
  );

const canBuy = ({ id, unlocked }: Information) =>
  unlocked && CurrencyWallet.canAfford(InformationUnit.getPrice(id, PURCHASE, CASH), CASH);

/** He has a gun, but not the cash for another one. */
export const isTooPoorForGun = () =>
  findStrongest(ItemKind.RIFLE, ({ purchased }) => purchased) !== null &&
  findStrongest(ItemKind.RIFLE, (item) => !item.purchased && canBuy(item)) === null;

/** What helps a plane whose guns are weak: to improve the player's best one, or to buy one, or to save for the first. */
export function findGunToImprove(): string | null {
  const own = findStrongest(ItemKind.RIFLE, ({ purchased }) => purchased);
  return (
    own ?? findStrongest(ItemKind.RIFLE, canBuy) ?? InformationUnit.getIdsOfKind(ItemKind.RIFLE)[0] ?? null
  );
}

/** What would do better on that place of the plane, while what hangs there isn't up to the chosen mode. */
export function getRecommendedGun(slot: number): string | null {
  const carried = GunLoadout.getPrimaryGunName(slot);
  if (!hasSlot(slot) || (carried !== null && GunLoadout.getAmmoLevel(carried) === "ok")) return null;
  return findStronger(ItemKind.RIFLE, carried);
}

export function getRecommendedMelee(): string | null {
  const { melee } = GunLoadout;
  return GunLoadout.getAmmoLevel(melee) === "ok" ? null : findStronger(ItemKind.MELEE, melee);
}
