import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { savedCount } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";

const TOTAL_COINS = "totalCoins";
const savedTotal = savedCount(TOTAL_COINS, 100);

/** The coins that players win for their place in a race, and with which they buy racers. */
export class CoinsCollectedStore {
  static readonly levelTopScores = new DictionaryKeyValue<number, number>();
  static readonly coinsCollected = new DictionaryKeyValue<number, number>();
  /** Always empty, because the total is saved as a plain number under its key. */
  static readonly totalCoins = new DictionaryKeyValue<number, number>();

  static load(): void {
    CoinsCollectedStore.loadDictionary(CoinsCollectedStore.levelTopScores, "levelTopScores");
    CoinsCollectedStore.loadDictionary(CoinsCollectedStore.coinsCollected, "coinsCollected");
    CoinsCollectedStore.loadDictionary(CoinsCollectedStore.totalCoins, TOTAL_COINS);
  }

  static getTotalCoins(): number {
    return savedTotal.value;
  }

  static addCoins(amount: number): void {
    Storage.put("coinsCollected", CoinsCollectedStore.coinsCollected.toString());
    savedTotal.value += amount;
  }

  /** Pays from the total. Returns false and changes nothing if it isn't enough. */
  static spendCoins(amount: number): boolean {
    if (amount > savedTotal.value) return false;
    savedTotal.value -= amount;
    return true;
  }

  /** Reads a dictionary of whole numbers from its saved text, such as "{1=5, 2=7}". */
  static loadDictionary(dictionary: DictionaryKeyValue<number, number>, key: string): void {
    const text = Storage.get(key, "---").replace(/[{}]/g, "").trim();
    if (text === "---" || text === "") return;
    for (const piece of text.split(",")) {
      const entry = piece.match(/^\s*(-?\d+)\s*=\s*(-?\d+)\s*$/);
      if (entry) dictionary.put(Number(entry[1]), Number(entry[2]));
      else Debug.log(`Saved value "${key}": "${piece}" is no entry of a dictionary.`, LogTag.ERROR);
    }
  }
}
