import { LocalizationManager } from "../../localization/LocalizationManager.ts";

/** Labels for the numbers in the results of a level. */
export class GameOverTexts {
  static get coinsCollected(): string {
    return `${LocalizationManager.translate("Coins Collected")} `;
  }

  static get enemiesKilled(): string {
    return `${LocalizationManager.translate("Enemies Killed")} `;
  }
}
