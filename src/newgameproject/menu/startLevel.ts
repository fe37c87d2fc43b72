import { LevelInfo } from "../levels/LevelInfo.ts";
import { ask } from "../screens/dialogs.ts";
import { hasFuel, payFuel } from "../screens/payFuel.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";

const OUT_OF_ENERGY = 2021;
const EXPLANATION =
  "When your stamina gets depleted you need to either buy an energy drink or wait until it recharges.";

/**
 * Starts the chosen level. If the player has no energy left, first explains what energy is, because he may not know it
 * yet.
 */
export function startLevel(): void {
  const fly = () => payFuel(LevelInfo.startCurrentLevel);
  if (hasFuel()) {
    fly();
    return;
  }
  SoundRegistry.playSound(guiSound.insufficient);
  ask("Out of Energy!", EXPLANATION, ["Recharge"], fly, OUT_OF_ENERGY);
}
