import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GameOverStaminaPopUp } from "./GameOverStaminaPopUp.ts";

/** What the chosen side mission or level takes. */
const getCost = (level = LevelInfo.currentLevel) =>
  ShellHooks.getSideMissionRules()?.staminaCost ?? level?.staminaCost ?? 0;

/** Nobody pays for a flight whose files never come. */
let owed = 0;

export const hasFuel = () => PlayerProfile.hasStamina(getCost());

/** Goes on with enough fuel for a level. Who has too little is shown how to get some. */
export function withFuel(goOn: () => void, level = LevelInfo.currentLevel): void {
  const cost = getCost(level);
  if (PlayerProfile.hasStamina(cost)) goOn();
  else new GameOverStaminaPopUp(cost, goOn).show();
}

/** Sets out on a flight for its fuel. */
export function payFuel(fly: () => void): void {
  withFuel(() => {
    owed = getCost();
    fly();
  });
}

/** The flight begins. */
export function burnFuel(): void {
  if (owed > 0) PlayerProfile.addStamina(-owed);
  owed = 0;
}
