import { Storage } from "../../platform/files/Storage.ts";
import type { ShopItem } from "./shopItem.ts";

export const ItemKind = {
  CHARACTER: 0,
  RIFLE: 1,
  GOLD_PACK: 2,
  CASH_PACK: 3,
  CONSUMABLE: 4,
  UTILITY: 5,
  COMBO_PACK: 6,
  PISTOL: 7,
  MELEE: 8,
  GADGET: 9,
  NON_CONSUMABLE: 10,
  DAILY_CASH: 11,
  DAILY_GOLD: 12,
  DAILY_DEAL: 13,
  WEEKLY_DEAL: 14,
  OTHER: -999,
} as const;

/** These can be bought again and again, so nobody owns them for good. */
const CONSUMED: readonly number[] = [
  ItemKind.CONSUMABLE,
  ItemKind.GADGET,
  ItemKind.DAILY_CASH,
  ItemKind.DAILY_GOLD,
  ItemKind.DAILY_DEAL,
  ItemKind.WEEKLY_DEAL,
];
/** Everything else has to be unlocked first, by a rank or for money. */
const ALWAYS_UNLOCKED: readonly number[] = [
  ...CONSUMED,
  ItemKind.GOLD_PACK,
  ItemKind.CASH_PACK,
  ItemKind.COMBO_PACK,
  ItemKind.NON_CONSUMABLE,
];

/** One thing of the shop, and what the player has made of it. */
export class Information {
  /** Of each attribute, from 0. */
  readonly currentLevels: number[];
  purchased = false;
  unlocked: boolean;
  /** The player's rank that unlocks it; 0 for none. */
  requiredRank = 0;

  constructor(
    readonly id: string,
    readonly kind: number,
    private readonly attributes: ShopItem,
  ) {
    this.unlocked = ALWAYS_UNLOCKED.includes(kind);
    this.currentLevels = attributes.map(() => 0);
    this.loadLevels();
  }

  /** The saved levels, each followed by a bar. An item that has some was bought. */
  private loadLevels() {
    const saved = Storage.get(this.id);
    if (saved === null) return;
    const levels = saved.split("|");
    this.attributes.forEach((values, index) => {
      const level = Number(levels[index]);
      this.currentLevels[index] = Number.isInteger(level) && level in values ? level : 0;
    });
    this.purchased = !CONSUMED.includes(this.kind);
    this.unlocked = true;
  }

  private saveLevels() {
    Storage.put(this.id, this.currentLevels.map((level) => `${level}|`).join(""));
  }

  /** At the level that the player has bought; null for an attribute that the item doesn't have. */
  getAttributeValue(attribute: number): string | null {
    return this.attributes[attribute]?.[this.currentLevels[attribute] ?? 0] ?? null;
  }

  unlock(): void {
    this.unlocked = true;
  }

  purchase(): void {
    if (CONSUMED.includes(this.kind)) return;
    this.purchased = true;
    this.saveLevels();
  }

  upgradeAttribute(attribute: number): void {
    const level = (this.currentLevels[attribute] ?? 0) + 1;
    if (level >= (this.attributes[attribute]?.length ?? 0)) return;
    this.currentLevels[attribute] = level;
    this.saveLevels();
  }
}
