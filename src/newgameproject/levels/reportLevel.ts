import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";
import { LevelInfo } from "./LevelInfo.ts";

/** Reports to the statistics of the host page how a level began or ended. */
export function reportLevel(
  event: "Level_Start" | "Level_Clear" | "Level_Fail",
  more: Readonly<Record<string, unknown>> = {},
): void {
  const parameters = new DictionaryKeyValue<string, unknown>();
  parameters.put("level", LevelInfo.currentLevel?.displayName ?? "");
  parameters.put("unlockedLevel", LevelInfo.lastUnlocked);
  for (const [name, value] of Object.entries(more)) parameters.put(name, value);
  AnalyticsLogger.logEvent(event, parameters);
}
