import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ViewId } from "../ids/ViewId.ts";
import { chooseLevelView } from "../levels/playView.ts";
import { stories } from "../levels/stories.ts";

export const hangarHome = {
  /** True once the player has come through the hangar. He then returns there, and not to the menus of the race. */
  isHome: false,
  /**
   * True after the player has gone from the hangar to the races. Their list is then open to him, and leads back to the
   * hangar.
   */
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
