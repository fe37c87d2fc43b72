import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";

/** Whoever has come through the hangar goes back there wherever others go back to the menus of the race. */
export const hangarHome = { isHome: false };

export function routeToHangar(): void {
  for (const id of [ViewId.MAIN_MENU, ViewId.LEVEL_SELECT])
    GameGlobals.routeView(id, () => (hangarHome.isHome ? ViewId.SURVIVAL : id));
}
