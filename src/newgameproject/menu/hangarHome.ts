import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { chooseLevelView } from "../levels/playView.ts";
import { findStory, isEndingDue } from "../levels/stories.ts";

/** Whoever has come through the hangar goes back there wherever others go back to the menus of the race. */
export const hangarHome = { isHome: false };

export function routeToHangar(): void {
  for (const id of [ViewId.MAIN_MENU, ViewId.LEVEL_SELECT])
    GameGlobals.routeView(id, () => (hangarHome.isHome ? ViewId.SURVIVAL : id));
  GameGlobals.routeView(ViewId.SURVIVAL, () => (isEndingDue() ? ViewId.LEVEL : ViewId.SURVIVAL));
  GameGlobals.routeView(ViewId.LEVEL, () => (findStory() ? ViewId.LEVEL : chooseLevelView()));
}
