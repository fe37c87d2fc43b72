import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { ViewId } from "../newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../newgameproject/levels/LevelInfo.ts";
import { registerMapView } from "./ViewMap.ts";

const MAP_VIEW = 9000;

/**
 * For development: "?view=525" opens any view right after the main menu, and "?map=maps/x/x.map" any map, with a camera
 * that scrolls over it.
 */
export function openAskedView(parameters: URLSearchParams): void {
  const map = parameters.get("map");
  const view = map === null ? Number(parameters.get("view")) : MAP_VIEW;
  if (map !== null) registerMapView(MAP_VIEW, map);
  const timer = setInterval(() => {
    // Not from the splash: while the view's code is on its way, that would ask for the menu and have the last word.
    if (GameManager.currentView?.id !== ViewId.MAIN_MENU) return;
    clearInterval(timer);
    if (view === ViewId.PLAY) LevelInfo.setCurrentLevel(0);
    GameGlobals.requestViewChange(view);
  }, 100);
}
