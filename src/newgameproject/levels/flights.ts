import { GameMode } from "./GameMode.ts";
import { Level } from "./Level.ts";
import { LevelInfo } from "./LevelInfo.ts";

/**
 * Far behind the last race: what is saved of a flight says nothing about one. The table of booster prices has a row for
 * them, too; there, levels count from 1.
 */
const FIRST_INDEX = 1000;

/** No race has to be won for it. */
class Flight extends Level {
  override get unlocked(): boolean {
    return true;
  }
}

const flights = new Map<number, Flight>();

/** Flights are levels beside the list of races: the story has one, which is free, and each other mode. */
export function getFlight(mode: GameMode | null): Level {
  const index = FIRST_INDEX + (mode ? GameMode.ids.indexOf(mode.id) : 0);
  let flight = flights.get(index);
  if (!flight) {
    flight = makeFlight(index, mode ?? new GameMode(GameMode.STORY));
    flights.set(index, flight);
  }
  return flight;
}

function makeFlight(index: number, { id, name, title }: GameMode): Flight {
  const isStory = id === GameMode.STORY;
  const entry = {
    name: isStory ? "prologue" : name,
    displayName: title,
    area: "01",
    Mission: "00",
    objective: "TAKEDOWN",
  } as const;
  return new Flight(index, entry, isStory ? 0 : 1);
}

/** A race by its place in their list, or the flight of the story. */
export function findLevel(index: number): Level | null {
  return index === FIRST_INDEX ? getFlight(null) : LevelInfo.getLevelByIndex(index);
}
