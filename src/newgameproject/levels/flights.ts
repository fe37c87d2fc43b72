import { GameMode } from "./GameMode.ts";
import { Level } from "./Level.ts";
import { LevelInfo } from "./LevelInfo.ts";

/**
 * The index of the first flight. It is far above those of the races, so that their saved data never mix. The table of
 * booster prices has a row for flights, too, where levels count from 1.
 */
const FIRST_INDEX = 1000;

/** A flight, which is open from the start. */
class Flight extends Level {
  override get unlocked(): boolean {
    return true;
  }
}

const flights = new Map<number, Flight>();

/**
 * Returns the flight of a mode. Flights are levels outside the list of races. The story has one, which costs no energy.
 */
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

/** Finds a race by its place in the list, or the flight of the story. */
export function findLevel(index: number): Level | null {
  return index === FIRST_INDEX ? getFlight(null) : LevelInfo.getLevelByIndex(index);
}
