import type { Configuration } from "../../newgameproject/configuration.ts";
import { CASH, CurrencyWallet } from "../../newgameproject/profile/CurrencyWallet.ts";
import { type SavedValue, savedCount } from "../../platform/files/SavedValue.ts";
import { Booster } from "./Booster.ts";
import { PLAIN_BOOST } from "./plainBoost.ts";

type UpgradeTable = Configuration["jsonFiles/upgrades.json"][number][1];
export type AttributeName = keyof UpgradeTable;

/** An attribute of a vehicle that the player can upgrade, and its level. */
export class UpgradableAttribute {
  private readonly savedLevel: SavedValue<number>;

  constructor(
    vehicle: string,
    readonly name: AttributeName,
    /** Cost and value of each level, beginning with the first. */
    private readonly levels: UpgradeTable[AttributeName],
  ) {
    this.savedLevel = savedCount(vehicle + name);
  }

  /** The number of upgrades so far. */
  getLevel(): number {
    return Math.min(this.savedLevel.value, this.levels.length);
  }

  /** Returns null if the last level is reached. */
  getNextCost(): number | null {
    return this.levels[this.getLevel()]?.cost ?? null;
  }

  /** Returns the cost with the sign for a coin. */
  getNextCostText(): string {
    const nextCost = this.getNextCost();
    return nextCost === null ? "" : `\`${nextCost}`;
  }

  /**
   * Returns the value of the current level: seconds for a boost, factors for everything else. Before the first upgrade,
   * the fallback is returned.
   */
  getValue(fallback: number): number {
    const level = Booster.isActive("Max Upgrade") ? this.levels.length : this.getLevel();
    return this.levels[level - 1]?.value ?? fallback;
  }

  /** The factor for the vehicle's own value. */
  get factor(): number {
    return this.getValue(this.plain) / this.plain;
  }

  /** The factor at the last level. */
  get highestFactor(): number {
    return (this.levels.at(-1)?.value ?? this.plain) / this.plain;
  }

  private get plain(): number {
    return this.name === "boost" ? PLAIN_BOOST : 1;
  }

  /** Buys the next level. False if there is none, or if the player can't pay. */
  upgrade(): boolean {
    const nextCost = this.getNextCost();
    if (nextCost === null || !CurrencyWallet.canAfford(nextCost, CASH)) return false;
    this.savedLevel.value = this.getLevel() + 1;
    CurrencyWallet.spendCurrency(nextCost, CASH);
    return true;
  }
}
