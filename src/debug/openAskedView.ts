import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { ViewId } from "../newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../newgameproject/levels/LevelInfo.ts";
import { MENU_BUNDLE } from "../platform/files/AssetBundles.ts";
import { HTMLAssetsFilter } from "../platform/files/HTMLAssetsFilter.ts";
import { registerMapView } from "./ViewMap.ts";

const MAP_VIEW = 9000;

/**
 * For development: "?view=525" opens any view as soon as the game can show one, and "?map=maps/x/x.map" any map, with a
 * camera that scrolls over it.
 */
export function openAskedView(parameters: URLSearchParams): void {
  const map = parameters.get("map");
  const view = map === null ? Number(parameters.get("view")) : MAP_VIEW;
  if (map !== null) registerMapView(MAP_VIEW, map);
  const timer = setInterval(() => {
    const isSplash = GameManager.currentView?.id === ViewId.SPLASH;
    if (!isSplash || LevelInfo.levels.size === 0 || !HTMLAssetsFilter.isBundleLoaded(MENU_BUNDLE)) return;
    clearInterval(timer);
    if (view === ViewId.PLAY) LevelInfo.setCurrentLevel(0);
    GameGlobals.requestViewChange(view);
  }, 100);
}
