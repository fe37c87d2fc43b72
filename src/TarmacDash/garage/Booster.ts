import { loadInt } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";

const NAMES = ["Magnet", "Shield", "Boost Time x2", "Double Coins", "Max Upgrade"] as const;
export type BoosterName = (typeof NAMES)[number];

/** A help that the player can take into a race. */
export class Booster {
  static list: readonly Booster[] = [];

  readonly name: BoosterName;
  quantity: number;
  /** Helps in the coming race. */
  active = false;

  constructor(name: BoosterName) {
    this.name = name;
    this.quantity = loadInt(this.storageKey, 0, 0);
  }

  private get storageKey(): string {
    return `${this.name}_quantity`;
  }

  static initBoosterList(): void {
    Booster.list = NAMES.map((name) => new Booster(name));
  }

  static isActive(name: BoosterName): boolean {
    return Booster.list[NAMES.indexOf(name)]?.active ?? false;
  }

  static deactivateAll(): void {
    for (const booster of Booster.list) booster.active = false;
  }

  saveQuantity(): void {
    this.quantity = Math.max(0, this.quantity);
    Storage.put(this.storageKey, String(this.quantity));
  }
}
