/*
 * Paints a column of developer figures over the picture: the player's lives and his stock of five
 * gadgets. The texts are built anew on each call from PlayerProfile and PlayerInventory, so
 * nothing is kept between frames. With debugging off it returns before it reads either of them.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlayerInventory } from "./PlayerInventory.ts";
import { PlayerProfile } from "./PlayerProfile.ts";

const LINE_HEIGHT = 25;

/** Shows developers what the player has in store. */
export function drawDebugCounts(batch: Batch): void {
  if (!Debug.isDebugActive) return;
  // The function is called without its object here, so it must not rely on `this`.
  const { getGadgetCount } = PlayerInventory;
  const left = 0.6 * GameManager.screenWidth;
  let top = 0.2 * GameManager.screenHeight;
  for (const line of [
    `Lives: ${PlayerProfile.lives}`,
    `MG Drone: ${getGadgetCount("machineGunDrone")}`,
    `Heavy Drone: ${getGadgetCount("heavyDrone")}`,
    `ChaserF Drone: ${getGadgetCount("chaserDrone")}`,
    `Adrenaline: ${getGadgetCount("adrenaline")}`,
    `Airstrike: ${getGadgetCount("airstrike")}`,
  ]) {
    GameGlobals.defaultFont?.drawStringScaled(batch, line, left, top, 1);
    top += LINE_HEIGHT;
  }
}
