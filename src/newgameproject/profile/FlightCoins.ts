import { savedCount } from "../../platform/files/SavedValue.ts";

const savedCoins = savedCount("CoinsCollected");

/** The coins that the player picks up on flights, and with which he buys planes and boosters. */
export class FlightCoins {
  /** Coins since the balance was last saved. A player who gives up the flight loses them. */
  private static unsaved = 0;

  static get balance(): number {
    return savedCoins.value + FlightCoins.unsaved;
  }

  static set balance(coins: number) {
    savedCoins.value = coins;
    FlightCoins.unsaved = 0;
  }

  static pickUp(): void {
    FlightCoins.unsaved++;
  }

  /** Call this when the player may keep the coins of his flight. */
  static save(): void {
    savedCoins.value += FlightCoins.unsaved;
    FlightCoins.unsaved = 0;
  }
}
