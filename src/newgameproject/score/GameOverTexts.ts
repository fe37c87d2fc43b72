import { LocalizationManager } from "../../localization/LocalizationManager.ts";

/** Labels before the numbers that a level ends with. */
export class GameOverTexts {
  static get coinsCollected(): string {
    return `${LocalizationManager.translate("Coins Collected")} `;
  }

  static get enemiesKilled(): string {
    return `${LocalizationManager.translate("Enemies Killed")} `;
  }
}
