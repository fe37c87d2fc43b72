import { ViewId } from "../ids/ViewId.ts";
import { GameMode } from "./GameMode.ts";
import { LevelInfo } from "./LevelInfo.ts";
import { getLevelMap } from "./levelMaps.ts";

/** The two games behind `ViewId.PLAY`. Each registers its view under its number here, and nobody asks for that. */
export const PlayView = { RACE: 5001, FLIGHT: 5002 } as const;

/** Which game plays the current level in the current mode. Races are all of the story; flights have a map. */
export function choosePlayView(): number {
  const { currentLevel } = LevelInfo;
  const isRace = GameMode.isStory && !(currentLevel && getLevelMap(currentLevel).endsWith(".map"));
  return isRace ? PlayView.RACE : PlayView.FLIGHT;
}

/** Without a level there is nothing to play in the story; the other modes bring their own. */
export function chooseLevelView(): number {
  const hasLevel = LevelInfo.currentLevel !== null || choosePlayView() === PlayView.FLIGHT;
  return hasLevel ? ViewId.PLAY : ViewId.LEVEL_SELECT;
}
