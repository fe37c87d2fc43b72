import { GameManager } from "../../gamemanager/GameManager.ts";
import { Storage } from "../../platform/Storage.ts";

const PLAY_VIEW = 500;

/** Enemies killed at arm's length since the game was started. */
export class MeleeKillStats {
  private static kills = 0;

  static countMeleeKill(): void {
    if (GameManager.currentView?.id !== PLAY_VIEW) return;
    MeleeKillStats.kills++;
    Storage.put("ENEMIES_KILLED_WITH_MELEE", String(MeleeKillStats.kills));
  }
}
