import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";

/** Tells the statistics of the host page what the player looks at, buys and upgrades. */
export function reportGarage(event: string, details: Readonly<Record<string, unknown>>): void {
  const parameters = new DictionaryKeyValue<string, unknown>();
  for (const [name, value] of Object.entries(details)) parameters.put(name, value);
  AnalyticsLogger.logEvent(event, parameters);
}
