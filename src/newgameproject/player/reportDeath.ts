/*
 * Gathers the state at the moment of a fall into one statistics event, with each value as text.
 * The caller passes the lives; coins and levels come from static state, so the call belongs before
 * these are reset.
 */
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import type { PlayerBody } from "./PlayerBody.ts";

/** Reports to the host page's statistics where players fall. */
export function reportDeath({ position }: PlayerBody, lives: string): void {
  const parameters = new DictionaryKeyValue<string, unknown>();
  parameters.put("lives", lives);
  parameters.put("playerPosition", `(${position.x} , ${position.y})`);
  parameters.put("currency", String(ScoreManager.coins));
  // The check is on the level, not on its index, so an index of 0 is reported too; outside a level
  // the key is left out.
  if (LevelInfo.currentLevel) parameters.put("level", String(LevelInfo.currentLevel.index));
  parameters.put("unlockedLevel", String(LevelInfo.lastUnlocked));
  AnalyticsLogger.logEvent("PlayerDie", parameters);
}
