/*
 * Adapts the shared purchase rules of the shop to two kinds of item. Characters that take time are
 * refused while four are in the build queue, and consumables act when their purchase completes.
 */
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { buildQueue } from "./buildQueue.ts";
import { GUIDecoImages } from "./GUIDecoImages.ts";
import { gunTry } from "./gunTry.ts";
import { Information } from "./Information.ts";
import { BuildMode } from "./ItemBuilder.ts";
import { ItemKind } from "./ItemKind.ts";
import { itemTable } from "./itemTable.ts";
import { PURCHASE, PurchaseStatus, UNLOCK } from "./PurchaseStatus.ts";

const BUILDERS = 4;

export class CharacterItems extends Information {
  override getPurchaseStatus(index: number, currency: number, mode: number): number {
    const inWork = buildQueue.count((task) => itemTable.get(task.itemId)?.kind === ItemKind.CHARACTER);
    // Items that are there at once need no builder.
    if (mode !== BuildMode.TIMED || inWork < BUILDERS) return super.getPurchaseStatus(index, currency, mode);
    // Comes before the answer about builders: with 4 characters in work, a timed purchase of one
    // already bought still gives ALREADY_PURCHASED, and only a new one gives BUILDERS_BUSY.
    if (index === UNLOCK && this.unlocked) return PurchaseStatus.ALREADY_UNLOCKED;
    if (index === PURCHASE && this.purchased) return PurchaseStatus.ALREADY_PURCHASED;
    return PurchaseStatus.BUILDERS_BUSY;
  }
}

/**
 * Holds the profile's counters themselves, not their numbers, so `crate.value++` below changes the
 * count that the profile keeps.
 */
const crates = new Map([
  ["commonCrate", PlayerProfile.commonCrates],
  ["rareCrate", PlayerProfile.rareCrates],
  ["legendaryCrate", PlayerProfile.legendaryCrates],
]);

/** Crates, and the visit to the range where the player tries a gun. */
export class ConsumableItems extends Information {
  override get consumable(): boolean {
    return true;
  }

  override onPurchaseCompleted(): void {
    const crate = crates.get(this.id);
    if (crate) crate.value++;
    else if (this.id === "enterGunTryMap") gunTry.open(GUIDecoImages.selectedItem);
  }
}
