import { savedCount } from "../../platform/files/SavedValue.ts";

const savedCoins = savedCount("CoinsCollected");

/** The coins that the player picks up in the sky of a flight, and that planes and boosters cost. */
export class FlightCoins {
  /** Picked up since the balance was saved: a player who gives the flight up loses them. */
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

  /** The coins are the player's own from now on. */
  static save(): void {
    savedCoins.value += FlightCoins.unsaved;
    FlightCoins.unsaved = 0;
  }
}
