import { UpgradeManager } from "./UpgradeManager.ts";

const ATTRIBUTES = ["speed", "handling", "acceleration", "boost"] as const;

/** Says how far each attribute of a vehicle can be upgraded. Without upgrades, all vehicles drive alike. */
export function describeTuning(vehicle: string): string {
  const gains = ATTRIBUTES.map((attribute) => {
    const factor = UpgradeManager.get(vehicle, attribute)?.highestFactor ?? 1;
    return `${attribute} +${Math.round(100 * (factor - 1))}%`;
  });
  return gains.join("  ");
}
