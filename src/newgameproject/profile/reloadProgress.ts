import { LevelInfo } from "../levels/LevelInfo.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { ItemBuilder } from "../shop/ItemBuilder.ts";
import { rechargeTimers } from "./RechargeTimer.ts";

/** The game runs in another window too: what was won, bought or begun there must not be overwritten from here. */
export function reloadProgress(): void {
  for (const timer of rechargeTimers) timer.read();
  InformationUnit.reloadItems();
  ItemBuilder.load();
  LevelInfo.loadProgress();
}
