import { SavedValue } from "../../platform/files/SavedValue.ts";
import { CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { buildQueue } from "./buildQueue.ts";
import { ItemKind } from "./ItemKind.ts";
import { PURCHASE, PurchaseStatus, UNLOCK } from "./PurchaseStatus.ts";
import type { Cost, Level, ShopItem } from "./shopItem.ts";

/** Items of these kinds have to be unlocked first, by the player's rank or for money. */
const LOCKED_KINDS: readonly number[] = [
  ItemKind.CHARACTER,
  ItemKind.RIFLE,
  ItemKind.PISTOL,
  ItemKind.MELEE,
  ItemKind.UTILITY,
  ItemKind.OTHER,
];

/** One item of the shop, with the levels to which the player has upgraded it. */
export class Information {
  /** Null while the player doesn't own the item. */
  private readonly savedLevels: SavedValue<readonly number[] | null>;
  private readonly firstLevels: readonly number[];
  private readonly needsUnlocking: boolean;
  private readonly isFree: boolean;
  /** The player's rank that unlocks the item, or 0 if none does. */
  requiredRank = 0;
  /** How much dearer the item gets with each one that is bought in a level, as a share of its price. */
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

  /** The level of each attribute, from 0. */
  get currentLevels(): readonly number[] {
    return this.savedLevels.value ?? this.firstLevels;
  }

  get unlocked(): boolean {
    if (!this.needsUnlocking || this.requiredRank <= PlayerProfile.currentRank) return true;
    return this.savedLevels.value !== null;
  }

  /** True if the player owns the item. If it costs nothing, he owns it as soon as it is unlocked. */
  get purchased(): boolean {
    return !this.consumable && (this.savedLevels.value !== null || (this.isFree && this.unlocked));
  }

  /** True if the player can buy the item again and again, so that he never owns it for good. */
  get consumable(): boolean {
    return false;
  }

  /** True if the item can be put on the plane. */
  get equipable(): boolean {
    return this.item.info.equipable !== undefined;
  }

  get hasClass(): boolean {
    return (this.item.info.gunType ?? this.item.info.meleeType) !== null;
  }

  /** How rare the item is, for crates. */
  get weaponClass(): string {
    return this.item.info.gunType ?? this.item.info.meleeType ?? "common";
  }

  /** How many of this item the player can carry. */
  get maxCount(): number {
    return this.item.info.maxCountAllowed;
  }

  /** True if the player can't buy any more of it. */
  isAtMaxCount(): boolean {
    return false;
  }

  /** What the item's card says when the player can't buy any more. */
  describeLimit(): string {
    return "Full";
  }

  explainLimit(): string {
    return "You can't carry any more.";
  }

  /** Reads levels that are each followed by a bar. Damaged ones become 0. */
  private readLevels(text: string): readonly number[] {
    const levels = text.split("|").map(Number);
    return this.item.attributes.map((values, index) => {
      const level = levels[index] ?? 0;
      return Number.isInteger(level) && level in values ? level : 0;
    });
  }

  /** Returns the value at the current level, or null if the item doesn't have the attribute. */
  getAttributeValue(attribute: number): string | null {
    return this.item.attributes[attribute]?.[this.currentLevels[attribute] ?? 0]?.value ?? null;
  }

  /** Returns null at the last level. */
  getNextLevel(attribute: number): Level | null {
    return this.item.attributes[attribute]?.[(this.currentLevels[attribute] ?? 0) + 1] ?? null;
  }

  /** Returns the attribute's highest value, at which its bar is full. */
  getMaxValue(attribute: number): number {
    return Number(this.item.attributes[attribute]?.at(-1)?.value ?? 0);
  }

  getDisplayScale(_attribute: number): number {
    return 1;
  }

  /** Returns null for an attribute that is at its last level. */
  getCost(index: number): Cost | null {
    if (index === UNLOCK) return this.item.info.unlockCost;
    if (index === PURCHASE) return this.item.info.buildCost;
    return this.getNextLevel(index)?.upgradeCost ?? null;
  }

  /** Returns the price, which rises with each one that is bought in a level. */
  getPrice(index: number, currency: number): number {
    const base = this.getCost(index)?.[currency] ?? 0;
    return base * (1 + this.priceMultiplier) ** this.purchasesThisLevel;
  }

  /** In milliseconds. Building for gold may be quicker. */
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

  /**
   * Judges by the price that the player really pays. An item that has a price only in the other currency isn't free in
   * this one.
   */
  private afford(index: number, currency: number, status: number): number {
    const price = Math.trunc(this.getPrice(index, currency));
    if (price === 0 && this.getCost(index)?.some((other) => other !== 0)) return PurchaseStatus.TOO_DEAR;
    return CurrencyWallet.canAfford(price, currency) ? status : PurchaseStatus.TOO_DEAR;
  }

  /** Gives the player the item, or what is in it. */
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
