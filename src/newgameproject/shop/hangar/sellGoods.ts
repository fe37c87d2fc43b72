import { LevelInfo } from "../../levels/LevelInfo.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { Goods } from "./selectionGoods.ts";

/** Sells a plane or a booster. Returns false if the player doesn't have the coins. */
export function sellGoods(goods: Goods, place: number): boolean {
  const price = goods.getPrice(place);
  if (price > ScoreManager.coins) {
    SoundRegistry.playSound(guiSound.insufficient);
    return false;
  }
  goods.own(place);
  ScoreManager.setCoins(ScoreManager.coins - price);
  const level = String((LevelInfo.currentLevel?.index ?? -1) + 1);
  ScoreManager.logCurrencySink(goods.getCountedName(place), price, level);
  return true;
}
