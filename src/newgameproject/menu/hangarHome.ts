import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { chooseLevelView } from "../levels/playView.ts";
import { stories } from "../levels/stories.ts";

export const hangarHome = {
  /** Whoever has come through the hangar goes back there wherever others go back to the menus of the race. */
  isHome: false,
  /** He has gone on to the races: their list is open to him, and the way out of it leads home. */
  isRacing: false,
  isOpen: false,
};

export function routeToHangar(): void {
  const { MAIN_MENU, LEVEL_SELECT, SURVIVAL } = ViewId;
  GameGlobals.routeView(MAIN_MENU, () => (hangarHome.isHome ? SURVIVAL : MAIN_MENU));
  GameGlobals.routeView(LEVEL_SELECT, () =>
    hangarHome.isHome && !hangarHome.isRacing ? SURVIVAL : LEVEL_SELECT,
  );
  GameGlobals.routeView(ViewId.SURVIVAL, () => (stories.showEnding ? ViewId.LEVEL : ViewId.SURVIVAL));
  GameGlobals.routeView(ViewId.LEVEL, () =>
    stories.findForCurrentLevel() ? ViewId.LEVEL : chooseLevelView(),
  );
}
