import { GameErrorNotifier, ReportKind } from "../gamemanager/GameErrorNotifier.ts";
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { ArrayList } from "../platform/ArrayList.ts";
import { DictionaryKeyValue } from "../platform/DictionaryKeyValue.ts";
import { bitmapHost } from "../platform/graphics/BitmapHost.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";
import { Storage } from "../platform/Storage.ts";
import { LEVEL_COUNT, readConfiguration } from "./configuration.ts";
import { GameMode } from "./GameMode.ts";
import { Level, type LevelEntry } from "./Level.ts";
import { loadInt } from "./savedValues.ts";

const LAST_UNLOCKED = "lastLevelUnlocked_NEW";
const VIEW_RACE = 500;
const VIEW_STORY = 506;

/** All levels in their order, the chosen one, and how far the player has come. */
export class LevelInfo {
  static levels = new ArrayList<Level>();
  /** "AREA<area>_MISSION<mission>" -> index of the level. */
  static readonly levelKeys = new DictionaryKeyValue<string, number>();
  static currentLevel: Level | null = null;
  static currentMode: GameMode | null = null;
  static gameModes = new ArrayList<GameMode>();
  /** Index of the highest level that can be played. */
  static lastUnlocked = 0;
  /** Number of a level, from 1 -> stars of its last rating. */
  static readonly currentStars = new DictionaryKeyValue<number, number>();
  private static readonly packages = new Map<number, number>();

  static load(): void {
    const levels = new ArrayList<Level>();
    LevelInfo.levelKeys.clear();
    for (const entry of readConfiguration("jsonFiles/levelInfo.json") ?? inferEntries()) {
      LevelInfo.levelKeys.put(`AREA${entry.area}_MISSION${entry.Mission}`, levels.size);
      levels.add(new Level(levels.size, entry));
    }
    LevelInfo.levels = levels;
    LevelInfo.lastUnlocked = loadInt(LAST_UNLOCKED, 0, 0);
    Storage.put(LAST_UNLOCKED, String(LevelInfo.lastUnlocked));
    for (const level of levels) level.setUnlocked(level.index <= LevelInfo.lastUnlocked);
  }

  /** Which package of packed images belongs to which level. */
  static loadPackages(): void {
    LevelInfo.packages.clear();
    const levels = readConfiguration("jsonFiles/levelVsPackage.json")?.levelInfo ?? [];
    for (const [index, entry] of levels) LevelInfo.packages.set(Number(index), entry.package);
  }

  static getPackage(levelIndex: number): number {
    if (LevelInfo.packages.size === 0) LevelInfo.loadPackages();
    return LevelInfo.packages.get(levelIndex) ?? 0;
  }

  static get lastLevelIndex(): number {
    return Math.max(LevelInfo.levels.size - 1, 0);
  }

  static getLevelByIndex(index: number): Level | null {
    return index >= 0 && index < LevelInfo.levels.size ? LevelInfo.levels.get(index) : null;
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

  /** None after the last level. */
  static getNextLevel(): Level | null {
    return LevelInfo.currentLevel && LevelInfo.getLevelByIndex(LevelInfo.currentLevel.index + 1);
  }

  /** The level after the current one can be played from now on. */
  static unlockNextLevel(): void {
    const next = LevelInfo.getNextLevel();
    if (!next) return;
    LevelInfo.saveLastUnlockedLevel(next.index - 1);
    next.setUnlocked(true);
  }

  /** The level after this one is open from now on. Who plays an old level again loses nothing. */
  static saveLastUnlockedLevel(index: number): void {
    LevelInfo.lastUnlocked = Math.max(LevelInfo.lastUnlocked, index + 1);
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

/** The levels lie in numbered folders: even without their list they can be found and played. */
function inferEntries(): LevelEntry[] {
  return Array.from({ length: LEVEL_COUNT }, (_, index) => {
    const Mission = String(index + 1).padStart(2, "0");
    return {
      name: `level${Mission}`,
      displayName: String(index + 1),
      area: "01",
      Mission,
      objective: "RACE",
    };
  });
}

bitmapHost.getCurrentLevelIndex = () => LevelInfo.currentLevel?.index ?? 0;
bitmapHost.getLevelPackage = LevelInfo.getPackage;

registerStatics({
  name: "LevelInfo",
  phase: "game",
  place: 0,
  _initStatic: () => {
    LevelInfo.levels = new ArrayList();
    LevelInfo.levelKeys.clear();
    LevelInfo.gameModes = new ArrayList();
    LevelInfo.currentStars.clear();
    LevelInfo.currentLevel = null;
    LevelInfo.currentMode = null;
    LevelInfo.lastUnlocked = 0;
  },
});
