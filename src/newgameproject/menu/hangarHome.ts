import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { FUEL, GOODS, HANGAR } from "../flightBundles.ts";
import { ViewId } from "../ids/ViewId.ts";
import { chooseLevelView } from "../levels/playView.ts";
import { findStory, isEndingDue } from "../levels/stories.ts";

/** Whoever has come through the hangar goes back there wherever others go back to the menus of the race. */
export const hangarHome = { isHome: false };

/** What every menu of the hangar needs. */
export const HANGAR_FILES = [HANGAR, GOODS, FUEL];

export function routeToHangar(): void {
  GameGlobals.routeView(ViewId.WAY_TO_HANGAR, () =>
    HANGAR_FILES.every(HTMLAssetsFilter.isBundleLoaded) ? ViewId.SURVIVAL : ViewId.WAY_TO_HANGAR,
  );
  for (const id of [ViewId.MAIN_MENU, ViewId.LEVEL_SELECT])
    GameGlobals.routeView(id, () => (hangarHome.isHome ? ViewId.SURVIVAL : id));
  GameGlobals.routeView(ViewId.SURVIVAL, () => (isEndingDue() ? ViewId.LEVEL : ViewId.SURVIVAL));
  GameGlobals.routeView(ViewId.LEVEL, () => (findStory() ? ViewId.LEVEL : chooseLevelView()));
}
