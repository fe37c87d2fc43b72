/*
 * Sends a race event to the analytics logger, with the level data that `LevelInfo` holds at the
 * time of the call.
 */
import { LevelInfo } from "../../newgameproject/levels/LevelInfo.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";

/** Tells the host page's statistics how a race began or ended. */
export function reportLevel(event: "Level_Start" | "Level_Clear" | "Level_Fail"): void {
  const parameters = new DictionaryKeyValue<string, unknown>();
  // Without a chosen level, the event still goes out with an empty name.
  parameters.put("level", LevelInfo.currentLevel?.displayName ?? "");
  parameters.put("unlockedLevel", LevelInfo.lastUnlocked);
  AnalyticsLogger.logEvent(event, parameters);
}
