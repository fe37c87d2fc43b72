import { list, record, text, tuple, wholeText } from "../platform/shapes.ts";
import { readJson } from "./readJson.ts";

export const characterPrices = record({ characterPrice: list(tuple(text, wholeText())) });

/** What racers cost. One without a price isn't for sale. */
export class CharacterPriceTable {
  private static prices: ReadonlyMap<string, number> | null = null;

  /** Null when the racer isn't for sale. */
  static getPrice(name: string): number | null {
    return CharacterPriceTable.load().get(name) ?? null;
  }

  static load(): ReadonlyMap<string, number> {
    CharacterPriceTable.prices ??= new Map(
      readJson("jsonFiles/Character_Price.json", characterPrices)?.characterPrice,
    );
    return CharacterPriceTable.prices;
  }
}
