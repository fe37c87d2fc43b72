import { GameManager } from "../../gamemanager/GameManager.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { ViewId } from "../ids/ViewId.ts";

/** Counts enemies that were killed at close range, since the game was started. */
export class MeleeKillStats {
  private static kills = 0;

  static countMeleeKill(): void {
    if (GameManager.currentView?.id !== ViewId.PLAY) return;
    MeleeKillStats.kills++;
    Storage.put("ENEMIES_KILLED_WITH_MELEE", String(MeleeKillStats.kills));
  }
}
