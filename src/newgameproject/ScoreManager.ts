import { Storage } from "../platform/Storage.ts";

/** The coin balance under "CoinsCollected" and what one level earns. */
export class ScoreManager {
  static coins = 0;
  /** Picked up in the current level. */
  static levelCoins = 0;

  static setCoins(coins: number): void {
    ScoreManager.coins = coins;
    Storage.put("CoinsCollected", String(coins));
  }
}
