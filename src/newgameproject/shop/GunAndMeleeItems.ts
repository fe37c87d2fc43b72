import { savedCount } from "../profile/SavedValue.ts";
import { Information } from "./Information.ts";
import { ItemKind } from "./ItemKind.ts";

/** The longest bars, by attribute. */
const MELEE_MOST = [20, 50, 300];
const GUN_MOST = [20, 400, 1, 50, 300];

/** A weapon: bought at once, or put together from the parts that crates hold. */
export class GunAndMeleeItems extends Information {
  private readonly parts = savedCount(`${this.id}_parts`, 0, 0);

  get partsCollected(): number {
    return this.purchased ? this.maxParts : Math.min(this.parts.value, this.maxParts);
  }

  get maxParts(): number {
    return this.item.info.maxParts;
  }

  /** The last part makes the weapon the player's. */
  addPart(): void {
    if (this.purchased) return;
    this.parts.value = this.partsCollected + 1;
    if (this.partsCollected < this.maxParts) return;
    this.unlock();
    this.onPurchaseCompleted();
  }

  override onPurchaseCompleted(): void {
    this.parts.value = this.maxParts;
    super.onPurchaseCompleted();
  }

  /** By it, modes choose the weapon that the player brings along. */
  computePower(): number {
    const factor = this.kind === ItemKind.MELEE ? 2 : 4;
    const [damage, second] = [0, factor].map((attribute) => Number(this.getAttributeValue(attribute)));
    return (damage ?? 0) * (second ?? 0) * 10 * Number(this.item.info.fireRate);
  }

  override getMaxValue(attribute: number): number {
    return (this.kind === ItemKind.MELEE ? MELEE_MOST : GUN_MOST)[attribute] ?? 0;
  }

  override getDisplayScale(attribute: number): number {
    return attribute === 0 ? 100 : 1;
  }
}
