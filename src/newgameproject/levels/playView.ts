import { ViewId } from "../ids/ViewId.ts";
import { GameMode } from "./GameMode.ts";
import { LevelInfo } from "./LevelInfo.ts";
import { getLevelMap } from "./levelMaps.ts";

/**
 * The two games that `ViewId.PLAY` can open. Each registers its view under one of these numbers, but all other code
 * asks for `ViewId.PLAY`.
 */
export const PlayView = { RACE: 5001, FLIGHT: 5002 } as const;

/** Chooses the game for the current level and mode. Races belong to the story, and flights have a map. */
export function choosePlayView(): number {
  const { currentLevel } = LevelInfo;
  const isRace = GameMode.isStory && !(currentLevel && getLevelMap(currentLevel).endsWith(".map"));
  return isRace ? PlayView.RACE : PlayView.FLIGHT;
}

/** Returns the view to play in. In the story, a player without a level has to choose one first. */
export function chooseLevelView(): number {
  const hasLevel = LevelInfo.currentLevel !== null || choosePlayView() === PlayView.FLIGHT;
  return hasLevel ? ViewId.PLAY : ViewId.LEVEL_SELECT;
}
