import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { ViewBackStack } from "../ViewBackStack.ts";

/** Leaves the level for the shop. The player can't go back into the level. */
export function leaveForShop(): void {
  ViewBackStack.clear();
  GameGlobals.requestViewChange(ViewId.SHOP_CASH);
}
