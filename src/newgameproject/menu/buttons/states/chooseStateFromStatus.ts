import { CurrencyWallet } from "../../../profile/CurrencyWallet.ts";
import { InformationUnit } from "../../../shop/InformationUnit.ts";
import { PurchaseDialogs } from "../../../shop/PurchaseDialogs.ts";
import { PURCHASE, PurchaseStatus, UNLOCK } from "../../../shop/PurchaseStatus.ts";

/** States that money can't change. */
const settled = new Map<number, string>([
  [PurchaseStatus.ALREADY_PURCHASED, "purchased"],
  [PurchaseStatus.ALREADY_UNLOCKED, "unlocked"],
  [PurchaseStatus.RANK_ONLY, "canUnlockByRank"],
  [PurchaseStatus.NEEDS_RANK, "canUnlockByRank"],
  [PurchaseStatus.FULLY_UPGRADED, "upgradeFull"],
  [PurchaseStatus.BUILDERS_BUSY, "slotFull"],
  [PurchaseStatus.NOTHING_CHOSEN, "noInfo"],
]);
const affordable: readonly number[] = [
  PurchaseStatus.CAN_UPGRADE,
  PurchaseStatus.CAN_PURCHASE,
  PurchaseStatus.CAN_UNLOCK,
];

export const isSettled = (item: string | null, index: number, currency: number): boolean =>
  settled.has(InformationUnit.getPurchaseStatus(item, index, currency));

/**
 * Returns the name of the state in which a button offers this, or null if this currency can't buy it. Some buttons have
 * states of their own for things that take time to build.
 */
export function chooseStateFromStatus(
  item: string | null,
  index: number,
  currency: number,
  hasBuildStates: boolean,
): string | null {
  const status = InformationUnit.getPurchaseStatus(item, index, currency);
  if (status === PurchaseStatus.BUILDING) return item && nameHurry(item, index, currency);
  const name = settled.get(status);
  if (name) return name;
  if (InformationUnit.getPrice(item, index, currency) === 0) return null;
  const deal = nameDeal(item, index, hasBuildStates);
  if (status === PurchaseStatus.TOO_DEAR) return `insufficient${deal}Credits`;
  return affordable.includes(status) ? `can${deal}` : null;
}

function nameDeal(item: string | null, index: number, hasBuildStates: boolean): string {
  if (index === UNLOCK) return "Unlock";
  if (index !== PURCHASE) return "Upgrade";
  // Things that the player uses up need no time to build.
  return hasBuildStates && !InformationUnit.isConsumable(item) ? "Build" : "Purchase";
}

function nameHurry(item: string, index: number, currency: number): string | null {
  const cost = PurchaseDialogs.getSpeedUpCost(item, index, currency);
  if (cost === 0) return null;
  return CurrencyWallet.canAfford(cost, currency) ? "canSpeedBuild" : "insufficientSpeedBuildCredits";
}
