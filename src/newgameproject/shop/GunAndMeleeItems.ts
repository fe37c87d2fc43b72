import { savedCount } from "../../platform/files/SavedValue.ts";
import { buildQueue } from "./buildQueue.ts";
import { Information } from "./Information.ts";
import { ItemKind } from "./ItemKind.ts";

/** The values at which bars are full, by attribute. */
const MELEE_MOST = [20, 50, 300];
const GUN_MOST = [20, 400, 1, 50, 300];

/** A weapon. The player buys it whole, or collects its parts from crates. */
export class GunAndMeleeItems extends Information {
  private readonly parts = savedCount(`${this.id}_parts`);

  get partsCollected(): number {
    return this.purchased ? this.maxParts : Math.min(this.parts.value, this.maxParts);
  }

  /** True if the player still needs parts. A weapon that he has paid for comes whole. */
  get isMissing(): boolean {
    return !this.purchased && buildQueue.count(({ itemId }) => itemId === this.id) === 0;
  }

  get maxParts(): number {
    return this.item.info.maxParts;
  }

  /** How strong the weapon is against toys, all in all. */
  get power(): number {
    const damage = Number(this.getAttributeValue(0));
    const luckyHit = Number(this.getAttributeValue(this.kind === ItemKind.MELEE ? 2 : 4));
    return damage * luckyHit * 10 * Number(this.item.info.fireRate);
  }

  /** Adds a part from a crate. With the last part, the player owns the weapon. */
  addPart(): void {
    if (this.purchased) return;
    this.parts.value = this.partsCollected + 1;
    if (this.partsCollected < this.maxParts) return;
    this.onPurchaseCompleted();
  }

  override onPurchaseCompleted(): void {
    this.parts.value = this.maxParts;
    super.onPurchaseCompleted();
  }

  override getMaxValue(attribute: number): number {
    return (this.kind === ItemKind.MELEE ? MELEE_MOST : GUN_MOST)[attribute] ?? 0;
  }

  override getDisplayScale(attribute: number): number {
    return attribute === 0 ? 100 : 1;
  }
}
