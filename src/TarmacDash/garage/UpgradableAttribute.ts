import type { Configuration } from "../../newgameproject/configuration.ts";
import { CASH, CurrencyWallet } from "../../newgameproject/profile/CurrencyWallet.ts";
import { type SavedValue, savedCount } from "../../platform/files/SavedValue.ts";
import { Booster } from "./Booster.ts";
import { PLAIN_BOOST } from "./plainBoost.ts";

type UpgradeTable = Configuration["jsonFiles/upgrades.json"][number][1];
export type AttributeName = keyof UpgradeTable;

/** One thing that can be made better in a vehicle, and how far the player has come with it. */
export class UpgradableAttribute {
  private readonly savedLevel: SavedValue<number>;

  constructor(
    vehicle: string,
    readonly name: AttributeName,
    /** What each level costs and is worth, from the first one on. */
    private readonly levels: UpgradeTable[AttributeName],
  ) {
    this.savedLevel = savedCount(vehicle + name);
  }

  /** 0 until the first upgrade. */
  getLevel(): number {
    return Math.min(this.savedLevel.value, this.levels.length);
  }

  /** None when nothing better is left. */
  getNextCost(): number | null {
    return this.levels[this.getLevel()]?.cost ?? null;
  }

  /** With the picture of a coin. */
  getNextCostText(): string {
    const nextCost = this.getNextCost();
    return nextCost === null ? "" : `\`${nextCost}`;
  }

  /** What the level is worth, or the fallback before the first one: seconds of a boost, and factors of all else. */
  getValue(fallback: number): number {
    const level = Booster.isActive("Max Upgrade") ? this.levels.length : this.getLevel();
    return this.levels[level - 1]?.value ?? fallback;
  }

  /** What the vehicle's own value is multiplied with. */
  get factor(): number {
    return this.getValue(this.plain) / this.plain;
  }

  /** The factor of the last level. */
  get highestFactor(): number {
    return (this.levels.at(-1)?.value ?? this.plain) / this.plain;
  }

  private get plain(): number {
    return this.name === "boost" ? PLAIN_BOOST : 1;
  }

  /** Does nothing when the player can't pay. */
  upgrade(): boolean {
    const nextCost = this.getNextCost();
    if (nextCost === null || !CurrencyWallet.canAfford(nextCost, CASH)) return false;
    this.savedLevel.value = this.getLevel() + 1;
    CurrencyWallet.spendCurrency(nextCost, CASH);
    return true;
  }
}
