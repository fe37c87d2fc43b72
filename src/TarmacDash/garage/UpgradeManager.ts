import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { readConfiguration } from "../../newgameproject/configuration.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { Booster } from "./Booster.ts";

/** What the player has improved on his vehicles. */
export class UpgradeManager {
  /** For each vehicle the seconds of boost at level 1, 2, 3 … */
  private static readonly boostSeconds = new Map<string, readonly number[]>();

  static load(): void {
    for (const [vehicle, { boost }] of readConfiguration("jsonFiles/upgrades.json") ?? []) {
      UpgradeManager.boostSeconds.set(
        vehicle.trim(),
        boost.map(({ value }) => value),
      );
    }
  }

  /** Seconds that a boost of the equipped vehicle takes, or the fallback as long as nothing was improved. */
  static getBoostDuration(fallback: number): number {
    const vehicle = GameGlobals.equippedBike;
    const seconds = UpgradeManager.boostSeconds.get(vehicle) ?? [];
    const level = Booster.isActive("Max Upgrade")
      ? seconds.length
      : Number(Storage.get(`${vehicle}boost`, "0"));
    return seconds[level - 1] ?? fallback;
  }
}
