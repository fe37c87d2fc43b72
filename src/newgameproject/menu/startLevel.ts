import { GameMode } from "../levels/GameMode.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { ask } from "./dialogs.ts";
import { SideMission } from "./levels/SideMission.ts";

const OUT_OF_ENERGY = 2021;
const EXPLANATION =
  "When your stamina gets depleted you need to either buy an energy drink or wait until it recharges.";

function getFuelCost(): number {
  if (GameMode.current?.sideMission) return SideMission.current?.info.rules.staminaCost ?? 0;
  return LevelInfo.currentLevel?.staminaCost ?? 0;
}

/** Takes the fuel for it, and goes. Who has too little is offered a drink. */
export function startLevel(): void {
  const cost = getFuelCost();
  if (PlayerProfile.hasStamina(cost)) {
    if (cost > 0) PlayerProfile.addStamina(-cost);
    LevelInfo.startCurrentLevel();
    return;
  }
  SoundRegistry.playSound(guiSound.insufficient);
  ask("Out of Energy!", EXPLANATION, ["Recharge"], () => PlayerProfile.useEnergyDrink(null), OUT_OF_ENERGY);
}
