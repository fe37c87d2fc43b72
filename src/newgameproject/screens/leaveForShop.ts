import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { ViewBackStack } from "../ViewBackStack.ts";

/** Opens the shop. No way leads back into the level that was played. */
export function leaveForShop(): void {
  ViewBackStack.clear();
  GameGlobals.requestViewChange(ViewId.SHOP_CASH);
}
