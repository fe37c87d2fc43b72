import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GameOverStaminaPopUp } from "./GameOverStaminaPopUp.ts";

/** What the chosen side mission or level takes. */
const getCost = () =>
  ShellHooks.getSideMissionRules()?.staminaCost ?? LevelInfo.currentLevel?.staminaCost ?? 0;

export const hasFuel = () => PlayerProfile.hasStamina(getCost());

/** Takes the fuel for a flight, and sets out. Who has too little is shown how to get some. */
export function payFuel(fly: () => void): void {
  const cost = getCost();
  if (!hasFuel()) new GameOverStaminaPopUp(cost, () => payFuel(fly)).show();
  else {
    if (cost > 0) PlayerProfile.addStamina(-cost);
    fly();
  }
}
