import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { ViewBackStack } from "../../ViewBackStack.ts";

/** The level is given up. No way leads back into it. */
export function leaveForShop(): void {
  ScoreManager.loseLevelCoins();
  ViewBackStack.clear();
  GameGlobals.requestViewChange(ViewId.SHOP_CASH);
}
