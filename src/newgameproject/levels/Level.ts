import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { type SavedValue, savedCount, savedList } from "../../platform/files/SavedValue.ts";
import type { Configuration } from "../configuration.ts";
import type { ObjectiveType } from "./ObjectiveType.ts";

const lastUnlocked = savedCount("lastLevelUnlocked_NEW");
const completed = savedList("LEVELS_COMPLETED", "|");

export type LevelEntry = Configuration["jsonFiles/levelInfo.json"][number];

/** A level, with the player's progress in it. */
export class Level {
  /** The place in the list of levels, from 0. */
  readonly index: number;
  readonly name: string;
  /** The name that the player sees. */
  readonly displayName: string;
  readonly episode = "1";
  readonly area: string;
  readonly mission: string;
  readonly objective: ObjectiveType;
  /** True for a level that can't be chosen, whatever the player has reached. */
  readonly frozen = false;
  readonly boss = false;
  private readonly savedGrade: SavedValue<number>;

  constructor(
    index: number,
    entry: LevelEntry,
    /** The energy that the level costs. */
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

  /** The index of the highest level that the player can choose. */
  static get lastUnlocked(): number {
    return lastUnlocked.value;
  }

  static set lastUnlocked(index: number) {
    lastUnlocked.value = index;
  }

  /** In test builds, every level is open. */
  get unlocked(): boolean {
    return this.index <= Level.lastUnlocked || !GameGlobals.releaseBuild;
  }

  /** True if the player has won the level at least once. */
  get completed(): boolean {
    return completed.value.includes(String(this.index));
  }

  markCompleted(): void {
    completed.value = [...completed.value, String(this.index)];
  }

  /** From 1 to 10, or 0 if the level hasn't been graded yet. */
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
