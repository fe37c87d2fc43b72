import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ViewId } from "../ids/ViewId.ts";

/** A short flight with a gun that the player may not even own. */
export const gunTry = {
  map: "maps/GUI/gunTryMap/gunTryMap.map",
  /** The gun's name in the shop, or null in all other flights. */
  triedGunName: null as string | null,
  /** The view that the player came from, and returns to. */
  returnViewId: ViewId.SURVIVAL as number,

  open(gun: string | null): void {
    if (gun === null) return;
    gunTry.triedGunName = gun;
    gunTry.returnViewId = GameManager.currentView?.id ?? ViewId.SURVIVAL;
    GameGlobals.requestViewChange(ViewId.GUN_TRY);
  },
};
