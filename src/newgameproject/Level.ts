/*
 * Describes the entries of the level list and turns each into a Level, which also carries the
 * player's progress. Completion lives in storage as one text shared by all levels: markCompleted
 * appends to it, and refreshCompleted sets the flag from it.
 */
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { Storage } from "../platform/Storage.ts";
import { matching, optional, record, type Shape, type Shaped, text } from "../platform/shapes.ts";
import { type ObjectiveType, objectiveTypes } from "./ObjectiveType.ts";

const COMPLETED = "LEVELS_COMPLETED";

/**
 * Upper and lower case don't matter: "takedown" gives "TAKEDOWN". Other values throw an error that
 * names the place in the data.
 */
const objective: Shape<ObjectiveType> = (value, place) => {
  const name = typeof value === "string" ? value.toUpperCase() : value;
  const type = objectiveTypes.find((candidate) => candidate === name);
  if (type) return type;
  throw new Error(`${place} must be one of ${objectiveTypes.join(", ")}, but is ${JSON.stringify(value)}.`);
};

export const levelEntry = record({
  name: text,
  displayName: text,
  area: matching(/^\d+$/, "digits in quotes"),
  Mission: matching(/^\d\d$/, "two digits in quotes"),
  objective: optional(objective, "TAKEDOWN"),
});

/** One level, and how far the player has come with it. */
export class Level {
  /** Place in the list of levels, from 0. */
  readonly index: number;
  name = "";
  /** How the level is called on the screen. */
  displayName = "";
  readonly episode = "1";
  area = "";
  mission = "";
  objective: ObjectiveType = "TAKEDOWN";
  unlocked = false;
  /** Cleared at least once. */
  completed = false;
  readonly frozen = false;
  readonly boss = false;
  staminaCost = 1;
  /** 1 to 10; 0 until the level was graded. */
  bestGrade = 0;

  constructor(index: number) {
    this.index = index;
  }

  static fromJson(index: number, entry: Shaped<typeof levelEntry>): Level {
    const level = new Level(index);
    level.name = entry.name;
    level.displayName = entry.displayName;
    level.area = entry.area;
    level.mission = entry.Mission;
    level.objective = entry.objective;
    // Levels made from an entry cost no stamina, unlike the default of 1.
    level.staminaCost = 0;
    return level;
  }

  markCompleted(): void {
    this.completed = true;
    // Each index ends with "|", so levels 2 and 11 give "2|11|". An index may appear twice, since
    // refreshCompleted only asks whether it is there.
    Storage.put(COMPLETED, `${Storage.get(COMPLETED, "")}${this.index}|`);
  }

  refreshCompleted(): void {
    // The "|" in front lets the first index match too, and keeps level 1 from being found in
    // "11|".
    this.completed = `|${Storage.get(COMPLETED, "")}`.includes(`|${this.index}|`);
  }

  setUnlocked(unlocked: boolean): void {
    // Outside release builds every level is open, whatever the caller passes.
    this.unlocked = unlocked || !GameGlobals.releaseBuild;
  }

  toString(): string {
    return `${this.episode}-${this.displayName}`;
  }
}
