import { LevelInfo } from "../levels/LevelInfo.ts";
import { ask } from "../menu/dialogs.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import type { Goods } from "./selectionGoods.ts";

/** Sells a plane or a booster to whoever says yes and has the coins. */
export function offerGoods(goods: Goods, place: number, whenBought: () => void): void {
  const price = goods.getPrice(place);
  if (price > ScoreManager.coins) {
    SoundRegistry.playSound(guiSound.insufficient);
    return;
  }
  const name = [goods.getName(place), goods.getCount(place)].filter((words) => words !== null).join(" ");
  ask(`Purchase "${name}"?`, `${goods.describe(place)}\nCost: ${price} coins`, ["Yes", "No"], (choice) => {
    if (choice !== 0) return;
    // Saved behind the goods: a full store may refuse any write, and takes none after it.
    ScoreManager.coins -= price;
    goods.own(place);
    whenBought();
    const level = String((LevelInfo.currentLevel?.index ?? -1) + 1);
    ScoreManager.logCurrencySink(goods.getName(place), price, level);
  });
}
