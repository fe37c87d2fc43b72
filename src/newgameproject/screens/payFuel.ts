import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GameOverStaminaPopUp } from "./GameOverStaminaPopUp.ts";

/** What the chosen side mission or level takes. */
const getCost = () =>
  ShellHooks.getSideMissionRules()?.staminaCost ?? LevelInfo.currentLevel?.staminaCost ?? 0;

/** Nobody pays for a flight whose files never come. */
let owed = 0;

export const hasFuel = () => PlayerProfile.hasStamina(getCost());

/** Sets out on a flight for its fuel. Who has too little is shown how to get some. */
export function payFuel(fly: () => void): void {
  owed = getCost();
  if (hasFuel()) fly();
  else new GameOverStaminaPopUp(owed, () => payFuel(fly)).show();
}

/** The flight begins. */
export function burnFuel(): void {
  if (owed > 0) PlayerProfile.addStamina(-owed);
  owed = 0;
}
