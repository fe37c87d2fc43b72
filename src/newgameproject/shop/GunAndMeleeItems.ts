import { savedCount } from "../../platform/files/SavedValue.ts";
import { buildQueue } from "./buildQueue.ts";
import { Information } from "./Information.ts";
import { ItemKind } from "./ItemKind.ts";

/** The longest bars, by attribute. */
const MELEE_MOST = [20, 50, 300];
const GUN_MOST = [20, 400, 1, 50, 300];

/** A weapon: bought at once, or put together from the parts that crates hold. */
export class GunAndMeleeItems extends Information {
  private readonly parts = savedCount(`${this.id}_parts`);

  get partsCollected(): number {
    return this.purchased ? this.maxParts : Math.min(this.parts.value, this.maxParts);
  }

  /** Who has paid for it gets it whole, and needs no parts. */
  get isMissing(): boolean {
    return !this.purchased && buildQueue.count(({ itemId }) => itemId === this.id) === 0;
  }

  get maxParts(): number {
    return this.item.info.maxParts;
  }

  /** What it does to toys, all in all. */
  get power(): number {
    const damage = Number(this.getAttributeValue(0));
    const luckyHit = Number(this.getAttributeValue(this.kind === ItemKind.MELEE ? 2 : 4));
    return damage * luckyHit * 10 * Number(this.item.info.fireRate);
  }

  /** The last part makes the weapon the player's. */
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
