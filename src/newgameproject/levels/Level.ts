import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { type SavedValue, savedCount, savedList } from "../../platform/files/SavedValue.ts";
import type { Configuration } from "../configuration.ts";
import type { ObjectiveType } from "./ObjectiveType.ts";

const lastUnlocked = savedCount("lastLevelUnlocked_NEW");
const completed = savedList("LEVELS_COMPLETED", "|");

export type LevelEntry = Configuration["jsonFiles/levelInfo.json"][number];

/** One level, and how far the player has come with it. */
export class Level {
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
  private readonly savedGrade: SavedValue<number>;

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
    this.savedGrade = savedCount(`LevelGrade_${index}`);
  }

  /** Index of the highest level that can be played. */
  static get lastUnlocked(): number {
    return lastUnlocked.value;
  }

  static set lastUnlocked(index: number) {
    lastUnlocked.value = index;
  }

  /** While the game is developed, every level is open. */
  get unlocked(): boolean {
    return this.index <= Level.lastUnlocked || !GameGlobals.releaseBuild;
  }

  /** Cleared at least once. */
  get completed(): boolean {
    return completed.value.includes(String(this.index));
  }

  markCompleted(): void {
    completed.value = [...completed.value, String(this.index)];
  }

  /** 1 to 10; 0 until the level was graded. */
  get bestGrade(): number {
    return this.savedGrade.value;
  }

  set bestGrade(grade: number) {
    this.savedGrade.value = grade;
  }

  toString(): string {
    return `${this.episode}-${this.displayName}`;
  }
}
