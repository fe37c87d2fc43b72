import { SavedValue } from "../../platform/files/SavedValue.ts";
import { CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { buildQueue } from "./buildQueue.ts";
import { ItemKind } from "./ItemKind.ts";
import { PURCHASE, PurchaseStatus, UNLOCK } from "./PurchaseStatus.ts";
import type { Cost, Level, ShopItem } from "./shopItem.ts";

/** Weapons, characters and utilities have to be unlocked first, by a rank or for money. */
const LOCKED_KINDS: readonly number[] = [
  ItemKind.CHARACTER,
  ItemKind.RIFLE,
  ItemKind.PISTOL,
  ItemKind.MELEE,
  ItemKind.UTILITY,
  ItemKind.OTHER,
];

/** One thing of the shop, and what the player has made of it. */
export class Information {
  /** Null while the player has none of it. */
  private readonly savedLevels: SavedValue<readonly number[] | null>;
  private readonly firstLevels: readonly number[];
  private readonly needsUnlocking: boolean;
  private readonly isFree: boolean;
  /** The player's rank that unlocks it; 0 for none. */
  requiredRank = 0;
  /** Each further one that is bought in a level costs so much more. */
  priceMultiplier = 0;
  purchasesThisLevel = 0;
  readonly displayName: string;

  constructor(
    readonly id: string,
    readonly kind: number,
    readonly item: ShopItem,
    /** Packs of a gadget share its levels. */
    saveKey = id,
  ) {
    this.displayName = item.info.displayName || id;
    this.needsUnlocking = LOCKED_KINDS.includes(kind);
    this.isFree = item.info.buildCost.every((price) => price === 0);
    this.firstLevels = item.attributes.map(() => 0);
    this.savedLevels = new SavedValue<readonly number[] | null>(
      saveKey,
      null,
      (text) => this.readLevels(text),
      (levels) => levels?.map((level) => `${level}|`).join("") ?? "",
    );
  }

  /** Of each attribute, from 0. */
  get currentLevels(): readonly number[] {
    return this.savedLevels.value ?? this.firstLevels;
  }

  get unlocked(): boolean {
    if (!this.needsUnlocking || this.requiredRank <= PlayerProfile.currentRank) return true;
    return this.savedLevels.value !== null;
  }

  /** What costs nothing is the player's at once. */
  get purchased(): boolean {
    return !this.consumable && (this.savedLevels.value !== null || (this.isFree && this.unlocked));
  }

  /** It can be bought again and again, so nobody owns it for good. */
  get consumable(): boolean {
    return false;
  }

  /** It can hang on the plane. */
  get equipable(): boolean {
    return this.item.info.equipable !== undefined;
  }

  get hasClass(): boolean {
    return (this.item.info.gunType ?? this.item.info.meleeType) !== null;
  }

  /** How rare it is, for what comes out of crates. */
  get weaponClass(): string {
    return this.item.info.gunType ?? this.item.info.meleeType ?? "common";
  }

  /** The most of it that the player can carry. */
  get maxCount(): number {
    return this.item.info.maxCountAllowed;
  }

  /** No more of it may be bought. */
  isAtMaxCount(): boolean {
    return false;
  }

  /** What its card says then. */
  describeLimit(): string {
    return "Full";
  }

  explainLimit(): string {
    return `You can't carry more of ${this.displayName}.`;
  }

  /** Each is followed by a bar. */
  private readLevels(text: string): readonly number[] {
    const levels = text.split("|").map(Number);
    return this.item.attributes.map((values, index) => {
      const level = levels[index] ?? 0;
      return Number.isInteger(level) && level in values ? level : 0;
    });
  }

  /** At the level that the player has bought; null for an attribute that the item doesn't have. */
  getAttributeValue(attribute: number): string | null {
    return this.item.attributes[attribute]?.[this.currentLevels[attribute] ?? 0]?.value ?? null;
  }

  /** Null at the last level. */
  getNextLevel(attribute: number): Level | null {
    return this.item.attributes[attribute]?.[(this.currentLevels[attribute] ?? 0) + 1] ?? null;
  }

  /** What bars show as full. */
  getMaxValue(attribute: number): number {
    return Number(this.item.attributes[attribute]?.at(-1)?.value ?? 0);
  }

  getDisplayScale(_attribute: number): number {
    return 1;
  }

  /** Null for an attribute that is at its last level. */
  getCost(index: number): Cost | null {
    if (index === UNLOCK) return this.item.info.unlockCost;
    if (index === PURCHASE) return this.item.info.buildCost;
    return this.getNextLevel(index)?.upgradeCost ?? null;
  }

  /** With what further ones cost more. */
  getPrice(index: number, currency: number): number {
    const base = this.getCost(index)?.[currency] ?? 0;
    return base * (1 + this.priceMultiplier) ** this.purchasesThisLevel;
  }

  /** In milliseconds. Gold may be quicker. */
  getBuildTime(index: number, currency: number): number {
    const { unlockBuildTime, purchaseBuildTime, purchaseBuildTimeGold } = this.item.info;
    if (index === UNLOCK) return unlockBuildTime;
    const isGold = currency === GOLD;
    if (index === PURCHASE) return isGold ? (purchaseBuildTimeGold ?? purchaseBuildTime) : purchaseBuildTime;
    const level = this.getNextLevel(index);
    return (isGold ? level?.buildTimeInMilliSecondsGold : null) ?? level?.buildTime ?? 0;
  }

  /** One of `PurchaseStatus`. */
  getPurchaseStatus(index: number, currency: number, _mode: number): number {
    if (buildQueue.find(this.id, index)) return PurchaseStatus.BUILDING;
    if (!this.unlocked) return this.getUnlockStatus(index, currency);
    if (index === UNLOCK) return PurchaseStatus.ALREADY_UNLOCKED;
    if (index === PURCHASE) return this.getBuyStatus(currency);
    if (!this.purchased && !this.consumable) return PurchaseStatus.NOT_PURCHASED;
    if (!this.getNextLevel(index)) return PurchaseStatus.FULLY_UPGRADED;
    return this.afford(index, currency, PurchaseStatus.CAN_UPGRADE);
  }

  private getUnlockStatus(index: number, currency: number): number {
    if (index !== UNLOCK) return PurchaseStatus.LOCKED;
    const { unlockCost } = this.item.info;
    if (unlockCost.every((price) => price === 0)) return PurchaseStatus.RANK_ONLY;
    if (unlockCost[currency] === 0) return PurchaseStatus.NEEDS_RANK;
    return this.afford(index, currency, PurchaseStatus.CAN_UNLOCK);
  }

  private getBuyStatus(currency: number): number {
    if (this.purchased) return PurchaseStatus.ALREADY_PURCHASED;
    return this.afford(PURCHASE, currency, PurchaseStatus.CAN_PURCHASE);
  }

  /** Judged by the price that is really taken. What has a price in the other currency alone isn't free in this one. */
  private afford(index: number, currency: number, status: number): number {
    const price = Math.trunc(this.getPrice(index, currency));
    if (price === 0 && this.getCost(index)?.some((other) => other !== 0)) return PurchaseStatus.TOO_DEAR;
    return CurrencyWallet.canAfford(price, currency) ? status : PurchaseStatus.TOO_DEAR;
  }

  /** The player has it from now on, or gets what it holds. */
  onPurchaseCompleted(): void {
    this.savedLevels.value = this.currentLevels;
  }

  upgradeAttribute(attribute: number): void {
    if (!this.getNextLevel(attribute)) return;
    this.savedLevels.value = this.currentLevels.map((level, index) =>
      index === attribute ? level + 1 : level,
    );
  }
}
