/*
 * Each booster has a count that is saved and a switch that lives only in memory, so no booster is
 * active after initBoosterList has built the list anew.
 */
import { type SavedValue, savedCount } from "../../platform/files/SavedValue.ts";

const NAMES = ["Magnet", "Shield", "Boost Time x2", "Double Coins", "Max Upgrade"] as const;
export type BoosterName = (typeof NAMES)[number];

/** A booster that the player can take into a race. */
export class Booster {
  static list: readonly Booster[] = [];

  readonly name: BoosterName;
  private readonly owned: SavedValue<number>;
  /** True if it is used in the next race. */
  active = false;

  constructor(name: BoosterName) {
    this.name = name;
    // The name is part of the storage key, so a booster that is renamed starts with a new count.
    this.owned = savedCount(`${name}_quantity`);
  }

  get quantity(): number {
    return this.owned.value;
  }

  set quantity(count: number) {
    this.owned.value = Math.max(0, count);
  }

  static initBoosterList(): void {
    Booster.list = NAMES.map((name) => new Booster(name));
  }

  static isActive(name: BoosterName): boolean {
    // The list has the order of NAMES, so an index in one fits the other. Before the list is
    // filled, the answer is false.
    return Booster.list[NAMES.indexOf(name)]?.active ?? false;
  }

  static deactivateAll(): void {
    for (const booster of Booster.list) booster.active = false;
  }
}
