import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { ViewBackStack } from "../ViewBackStack.ts";

/** Leaves the level for the shop. From there, the player can't go back into the level, but only to the hangar. */
export function leaveForShop(): void {
  ViewBackStack.clear();
  ViewBackStack.push(ViewId.SURVIVAL, ViewId.SHOP_CASH);
  GameGlobals.requestViewChange(ViewId.SHOP_CASH);
}
