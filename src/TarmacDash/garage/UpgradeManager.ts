import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { readUpgrades } from "../../newgameproject/configuration.ts";
import { type AttributeName, UpgradableAttribute } from "./UpgradableAttribute.ts";

type Upgrades = { readonly [Name in AttributeName]: UpgradableAttribute };

/** The upgrades of all vehicles, and which of them the player has bought. */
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

  /** Returns how much better the equipped vehicle is than one without upgrades. */
  static getFactor(attribute: AttributeName): number {
    return UpgradeManager.get(GameGlobals.equippedBike, attribute)?.factor ?? 1;
  }

  /** Returns how many seconds a boost lasts. The fallback is for a vehicle without upgrades of its boost. */
  static getBoostDuration(fallback: number): number {
    return UpgradeManager.get(GameGlobals.equippedBike, "boost")?.getValue(fallback) ?? fallback;
  }

  /**
   * Returns how much faster the upgrades bring the equipped vehicle to the finish. The exponents come from races that
   * robots have driven.
   */
  static getPace(): number {
    const [speed, acceleration] = [
      UpgradeManager.getFactor("speed"),
      UpgradeManager.getFactor("acceleration"),
    ];
    return speed * acceleration ** 0.06 * UpgradeManager.getFactor("boost") ** 0.15;
  }
}
