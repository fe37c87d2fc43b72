import { UpgradeManager } from "./UpgradeManager.ts";

const ATTRIBUTES = ["speed", "handling", "acceleration", "boost"] as const;

/** What sets vehicles apart: how far each can be tuned. Untuned, all drive alike. */
export function describeTuning(vehicle: string): string {
  const gains = ATTRIBUTES.map((attribute) => {
    const factor = UpgradeManager.get(vehicle, attribute)?.highestFactor ?? 1;
    return `${attribute} +${Math.round(100 * (factor - 1))}%`;
  });
  return gains.join("  ");
}
