import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { loadInt } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";
import type { Configuration } from "../configuration.ts";
import type { ObjectiveType } from "./ObjectiveType.ts";

const COMPLETED = "LEVELS_COMPLETED";

export type LevelEntry = Configuration["jsonFiles/levelInfo.json"][number];

/** One level, and how far the player has come with it. */
export class Level {
  /** What its number is saved behind, with the grade. */
  static readonly GRADE = "LevelGrade_";

  /** Place in the list of levels, from 0. */
  readonly index: number;
  readonly name: string;
  /** How the level is called on the screen. */
  readonly displayName: string;
  readonly episode = "1";
  readonly area: string;
  readonly mission: string;
  readonly objective: ObjectiveType;
  /** Can't be chosen, whatever the player has reached. */
  readonly frozen = false;
  readonly boss = false;
  unlocked = false;
  /** Cleared at least once. */
  completed = false;
  /** 1 to 10; 0 until the level was graded. */
  bestGrade: number;

  constructor(
    index: number,
    entry: LevelEntry,
    /** Fuel that it takes. */
    readonly staminaCost = 0,
  ) {
    this.index = index;
    this.name = entry.name;
    this.displayName = entry.displayName;
    this.area = entry.area;
    this.mission = entry.Mission;
    this.objective = entry.objective;
    this.bestGrade = loadInt(`${Level.GRADE}${index}`, 0);
    this.refreshCompleted();
  }

  refreshCompleted(): void {
    this.completed = `|${Storage.get(COMPLETED, "")}`.includes(`|${this.index}|`);
  }

  markCompleted(): void {
    this.completed = true;
    Storage.put(COMPLETED, `${Storage.get(COMPLETED, "")}${this.index}|`);
  }

  /** While the game is developed, every level is open. */
  setUnlocked(unlocked: boolean): void {
    this.unlocked = unlocked || !GameGlobals.releaseBuild;
  }

  toString(): string {
    return `${this.episode}-${this.displayName}`;
  }
}
