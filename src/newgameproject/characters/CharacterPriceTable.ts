import { readConfiguration } from "../configuration.ts";

/** The prices of the racers. A racer without a price isn't for sale. */
export class CharacterPriceTable {
  private static prices: ReadonlyMap<string, number> = new Map();

  static load(): void {
    CharacterPriceTable.prices = new Map(readConfiguration("jsonFiles/Character_Price.json")?.characterPrice);
  }

  /** Returns null if the racer isn't for sale. */
  static getPrice(name: string): number | null {
    return CharacterPriceTable.prices.get(name) ?? null;
  }
}
