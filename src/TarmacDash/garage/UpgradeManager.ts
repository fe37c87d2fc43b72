import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { readUpgrades } from "../../newgameproject/configuration.ts";
import { type AttributeName, UpgradableAttribute } from "./UpgradableAttribute.ts";

type Upgrades = { readonly [Name in AttributeName]: UpgradableAttribute };

/** What can be improved on each vehicle, and what the player has improved. */
export class UpgradeManager {
  private static table: ReadonlyMap<string, Upgrades> = new Map();

  static loadUpgrades(): void {
    UpgradeManager.table = new Map(
      readUpgrades().map(([key, levels]) => {
        const vehicle = key.trim();
        const make = (name: AttributeName) => new UpgradableAttribute(vehicle, name, levels[name]);
        const [speed, handling] = [make("speed"), make("handling")];
        const [acceleration, boost] = [make("acceleration"), make("boost")];
        return [vehicle, { speed, handling, acceleration, boost }];
      }),
    );
  }

  static get(vehicle: string, attribute: AttributeName): UpgradableAttribute | null {
    return UpgradeManager.table.get(vehicle)?.[attribute] ?? null;
  }

  /** How much better the equipped vehicle is than one that was never improved. */
  static getFactor(attribute: AttributeName): number {
    return UpgradeManager.get(GameGlobals.equippedBike, attribute)?.factor ?? 1;
  }

  /** Seconds; the fallback is for a vehicle whose boost was never improved. */
  static getBoostDuration(fallback: number): number {
    return UpgradeManager.get(GameGlobals.equippedBike, "boost")?.getValue(fallback) ?? fallback;
  }

  /** How much earlier that brings it to the finish, as robots have measured. */
  static getPace(): number {
    const [speed, acceleration] = [
      UpgradeManager.getFactor("speed"),
      UpgradeManager.getFactor("acceleration"),
    ];
    return speed * acceleration ** 0.06 * UpgradeManager.getFactor("boost") ** 0.15;
  }
}
