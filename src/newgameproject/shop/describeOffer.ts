import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { GunLoadout } from "./GunLoadout.ts";
import type { Information } from "./Information.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { ItemBuilder } from "./ItemBuilder.ts";
import { isWeaponKind } from "./ItemKind.ts";
import { itemTable } from "./itemTable.ts";
import { PURCHASE } from "./PurchaseStatus.ts";
import { TimeTextFormatter } from "./TimeTextFormatter.ts";

/** Most items have one price. If there are two, this returns cash, because players get it more easily. */
export function getCurrency(item: Information): number {
  return item.item.info.buildCost[CASH] === 0 && item.item.info.buildCost[GOLD] !== 0 ? GOLD : CASH;
}

/** Writes a price with the sign of its currency. */
export const describePrice = (price: number, currency: number): string =>
  `${CurrencyWallet.currencySymbol(currency)} ${Math.trunc(price)}`;

const MINUTE = 60_000;

/** Returns an empty text if the player doesn't have to wait. */
export function describeWait(id: string, index: number, currency: number): string {
  const time = itemTable.get(id)?.getBuildTime(index, currency) ?? 0;
  return time === 0 ? "" : `in ${Math.ceil(time / MINUTE)} min`;
}

export const describeLock = (id: string | null): string =>
  `Unlocks at Level ${InformationUnit.getRequiredRank(id)}`;

/** Returns what the button on an item's card says. */
export function describeOffer(item: Information): string {
  if (item.purchased) {
    if (!isWeaponKind(item.kind)) return "Purchased";
    return GunLoadout.isEquipped(item.id) ? "Equipped" : "Yours";
  }
  const time = ItemBuilder.getRemainingTime(item.id, PURCHASE);
  if (time >= 0) return TimeTextFormatter.formatDuration(time);
  if (!item.unlocked) return `Level ${item.requiredRank}`;
  if (item.isAtMaxCount()) return item.describeLimit();
  const currency = getCurrency(item);
  const price = item.getPrice(PURCHASE, currency);
  return price < 1 ? "Free" : describePrice(price, currency);
}
