import { GameErrorNotifier, ReportKind } from "../gamemanager/GameErrorNotifier.ts";
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { ArrayList } from "../platform/ArrayList.ts";
import { DictionaryKeyValue } from "../platform/DictionaryKeyValue.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";
import { Storage } from "../platform/Storage.ts";
import { GameMode } from "./GameMode.ts";
import type { Level } from "./Level.ts";

const LAST_UNLOCKED = "lastLevelUnlocked_NEW";
const VIEW_RACE = 500;
const VIEW_STORY = 506;

/** All levels in their order, the chosen one, and how far the player has come. */
export class LevelInfo {
  static levels = new ArrayList<Level>();
  /** "AREA<area>_MISSION<mission>" -> index of the level. */
  static levelKeys = new DictionaryKeyValue<string, number>();
  static currentLevel: Level | null = null;
  static currentMode: GameMode | null = null;
  static gameModes = new ArrayList<GameMode>();
  /** Index of the highest level that can be played. */
  static lastUnlocked = 0;
  static readonly currentStars = new DictionaryKeyValue<number, number>();

  static get lastLevelIndex(): number {
    return Math.max(LevelInfo.levels.size - 1, 0);
  }

  static load(): void {}

  static getLevelByIndex(index: number): Level | null {
    for (const level of LevelInfo.levels) if (level.index === index) return level;
    return null;
  }

  static setCurrentLevel(index: number): void {
    const level = LevelInfo.getLevelByIndex(index);
    if (!level) {
      GameErrorNotifier.report(`Level not found in list: ${index}`, ReportKind.DIALOG);
      return;
    }
    LevelInfo.currentLevel = level;
    LevelInfo.selectStoryMode();
  }

  static getNextLevel(): Level | null {
    return LevelInfo.currentLevel ? LevelInfo.getLevelByIndex(LevelInfo.currentLevel.index + 1) : null;
  }

  /** The level after the current one can be played from now on. */
  static unlockNextLevel(): void {
    const next = LevelInfo.getNextLevel();
    if (!next) return;
    if (next.index > LevelInfo.lastUnlocked) LevelInfo.saveLastUnlockedLevel(next.index - 1);
    next.setUnlocked(true);
  }

  /** Opens the level after this one. */
  static saveLastUnlockedLevel(index: number): void {
    LevelInfo.lastUnlocked = index + 1;
    Storage.put(LAST_UNLOCKED, String(LevelInfo.lastUnlocked));
  }

  /** Where the level's file lies, without the ending. */
  static getMapPath(level: Level): string {
    return `maps/tarmacDash/area${level.area}/level${level.mission}/level${level.mission}`;
  }

  static selectStoryMode(): void {
    LevelInfo.currentMode = LevelInfo.getGameModeById(GameMode.STORY);
  }

  static getGameModeById(id: number): GameMode | null {
    for (const mode of LevelInfo.gameModes) if (mode.id === id) return mode;
    return null;
  }

  static getGameModeName(id: number): string {
    return LevelInfo.getGameModeById(id)?.name ?? "";
  }

  static startCurrentLevel(): void {
    const isStory = LevelInfo.currentMode?.id === GameMode.STORY;
    GameGlobals.requestViewChange(isStory ? VIEW_STORY : VIEW_RACE);
  }
}

registerStatics({
  name: "LevelInfo",
  phase: "game",
  place: 0,
  _initStatic: () => {
    LevelInfo.levels = new ArrayList();
    LevelInfo.levelKeys = new DictionaryKeyValue();
    LevelInfo.gameModes = new ArrayList();
    LevelInfo.currentStars.clear();
    LevelInfo.currentLevel = null;
    LevelInfo.currentMode = null;
    LevelInfo.lastUnlocked = 0;
  },
});
