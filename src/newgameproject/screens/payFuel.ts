import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GameOverStaminaPopUp } from "./GameOverStaminaPopUp.ts";

/**
 * Returns the energy that the chosen side mission or level costs. Players read "energy"; names in the code also say
 * "fuel" and "stamina".
 */
const getCost = (level = LevelInfo.currentLevel) =>
  ShellHooks.getSideMissionRules()?.staminaCost ?? level?.staminaCost ?? 0;

/** The energy for the next flight. It is only paid when the flight begins, because its files may fail to load. */
let owed = 0;

export const hasFuel = () => PlayerProfile.hasStamina(getCost());

/** Calls `goOn` if the player has enough energy for a level. Otherwise, it shows him how to get some. */
export function withFuel(goOn: () => void, level = LevelInfo.currentLevel): void {
  const cost = getCost(level);
  if (PlayerProfile.hasStamina(cost)) goOn();
  else new GameOverStaminaPopUp(cost, goOn).show();
}

/** Starts a flight if the player has enough energy for it. */
export function payFuel(fly: () => void): void {
  withFuel(() => {
    owed = getCost();
    fly();
  });
}

/** Takes the energy when the flight begins. */
export function burnFuel(): void {
  if (owed > 0) PlayerProfile.addStamina(-owed);
  owed = 0;
}
