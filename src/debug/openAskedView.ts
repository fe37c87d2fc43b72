import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { ViewId } from "../newgameproject/ids/ViewId.ts";
import { getFlight } from "../newgameproject/levels/flights.ts";
import { GameMode } from "../newgameproject/levels/GameMode.ts";
import { LevelInfo } from "../newgameproject/levels/LevelInfo.ts";
import { registerMapView } from "./ViewMap.ts";

const MAP_VIEW = 9000;

/**
 * Opens the view or map that the address asks for. "?view=525" opens any view after the main menu, "?map=maps/x/x.map"
 * any map with a camera that scrolls over it. With "&play", the map opens as a flight.
 */
export function openAskedView(parameters: URLSearchParams): void {
  const timer = setInterval(() => {
    // Don't leave from the splash: while the asked view's code loads, the splash would request the menu, and the later
    // request counts.
    if (GameManager.currentView?.id !== ViewId.MAIN_MENU) return;
    clearInterval(timer);
    GameGlobals.requestViewChange(prepareView(parameters));
  }, 100);
}

function prepareView(parameters: URLSearchParams): number {
  const map = parameters.get("map");
  if (map === null) {
    const view = Number(parameters.get("view"));
    if (view === ViewId.PLAY) LevelInfo.setCurrentLevel(0);
    return view;
  }
  if (!parameters.has("play")) {
    registerMapView(MAP_VIEW, map);
    return MAP_VIEW;
  }
  GameMode.current = LevelInfo.getGameModeById(GameMode.STORY);
  const flight = getFlight(null);
  const { getMapPath } = LevelInfo;
  LevelInfo.currentLevel = flight;
  // Only this flight takes the map, because the player may go on to a race.
  LevelInfo.getMapPath = (level) => (level === flight ? map : getMapPath(level));
  return ViewId.PLAY;
}
