import { readConfiguration } from "../configuration.ts";

/** What racers cost. One without a price isn't for sale. */
export class CharacterPriceTable {
  private static prices: ReadonlyMap<string, number> = new Map();

  static load(): void {
    CharacterPriceTable.prices = new Map(readConfiguration("jsonFiles/Character_Price.json")?.characterPrice);
  }

  /** Null when the racer isn't for sale. */
  static getPrice(name: string): number | null {
    return CharacterPriceTable.prices.get(name) ?? null;
  }
}
