import { GameMode } from "./GameMode.ts";
import { Level } from "./Level.ts";
import { LevelInfo } from "./LevelInfo.ts";

/**
 * Far behind the last race: what is saved of a flight says nothing about one. The table of booster prices has a row for
 * them, too; there, levels count from 1.
 */
const FIRST_INDEX = 1000;

/** Flights are levels beside the list of races: the story has one, which is free, and each other mode. */
export function getFlight(mode: GameMode | null): Level {
  const isStory = !mode || mode.id === GameMode.STORY;
  const entry = {
    name: isStory ? "prologue" : mode.name,
    displayName: (mode ?? new GameMode(GameMode.STORY)).title,
    area: "01",
    Mission: "00",
    objective: "TAKEDOWN",
  } as const;
  return new Level(FIRST_INDEX + (isStory ? 0 : GameMode.ids.indexOf(mode.id)), entry, isStory ? 0 : 1);
}

/** A race by its place in their list, or the flight of the story. */
export function findLevel(index: number): Level | null {
  if (index !== FIRST_INDEX) return LevelInfo.getLevelByIndex(index);
  const flight = getFlight(null);
  flight.setUnlocked(true);
  return flight;
}
