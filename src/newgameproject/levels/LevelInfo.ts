import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug, ReportKind } from "../../platform/Debug.ts";
import { savedCount } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { bitmapHost } from "../../platform/graphics/BitmapHost.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { LEVEL_COUNT, readConfiguration } from "../configuration.ts";
import { ViewId } from "../ids/ViewId.ts";
import { PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GameMode } from "./GameMode.ts";
import { Level, type LevelEntry } from "./Level.ts";
import { getLevelMap, getModeMap } from "./levelMaps.ts";
import { convertRankString, loadRankString } from "./rankString.ts";
import { countStars } from "./stars.ts";

/** Menu actions that show the guns, because the player is about to choose some. */
export const SHOW_GUNS = "unhide>s_GUNS.048,unhide>s_GUNS.043";

const findLevel = (key: string) => LevelInfo.levelKeys.get(key);

/** The list of all levels, the chosen one, and the player's progress. */
export class LevelInfo {
  static levels = new ArrayList<Level>();
  /** The index of each level, by "AREA<area>_MISSION<mission>". */
  static readonly levelKeys = new DictionaryKeyValue<string, number>();
  static currentLevel: Level | null = null;
  static gameModes = new ArrayList<GameMode>();
  /**
   * The mode that FLY starts in the hangar, even while the player looks at missions. The first one is open to all
   * players.
   */
  static hangarMode = "Mercenary";
  /** The stars of each level's last rating, by the level's number from 1. */
  static readonly currentStars = new DictionaryKeyValue<number, number>();
  /** The player's ratings from older versions of the game, with two characters for each level. */
  static rankString = "";
  private static readonly packages = new Map<number, number>();

  static load(): void {
    const levels = new ArrayList<Level>();
    LevelInfo.levelKeys.clear();
    for (const entry of readConfiguration("jsonFiles/levelInfo.json") ?? inferEntries()) {
      LevelInfo.levelKeys.put(`AREA${entry.area}_MISSION${entry.Mission}`, levels.size);
      levels.add(new Level(levels.size, entry));
    }
    LevelInfo.levels = levels;
    LevelInfo.rankString = loadRankString(levels.size, findLevel);
    // Levels that were won stay open even if the saved number is damaged.
    LevelInfo.saveLastUnlockedLevel(levels.toArray().findLastIndex(({ completed }) => completed));
  }

  static convertRankString(old: string): string {
    return convertRankString(old, LevelInfo.levels.size, findLevel);
  }

  /** The index of the highest level that the player can choose. */
  static get lastUnlocked(): number {
    return Level.lastUnlocked;
  }

  /** Reads which package of images belongs to which level. */
  static loadLevelPackages(): void {
    LevelInfo.packages.clear();
    const levels = readConfiguration("jsonFiles/levelVsPackage.json")?.levelInfo ?? [];
    for (const [index, entry] of levels) LevelInfo.packages.set(Number(index), entry.package);
  }

  static getPackage(levelIndex: number): number {
    if (LevelInfo.packages.size === 0) LevelInfo.loadLevelPackages();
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
      Debug.reportGameError(`Level not found in list: ${index}`, ReportKind.DIALOG);
      return;
    }
    LevelInfo.currentLevel = level;
    LevelInfo.selectStoryMode();
  }

  /** Returns null after the last level. */
  static getNextLevel(): Level | null {
    return LevelInfo.currentLevel && LevelInfo.getLevelByIndex(LevelInfo.currentLevel.index + 1);
  }

  /** Opens the level after the current one. */
  static unlockNextLevel(): void {
    const next = LevelInfo.getNextLevel();
    if (next) LevelInfo.saveLastUnlockedLevel(next.index - 1);
  }

  /** Opens the level after this one. Levels that are open already stay open. */
  static saveLastUnlockedLevel(index: number): void {
    Level.lastUnlocked = Math.max(Level.lastUnlocked, index + 1);
  }

  /** Rates the current level by the percentage of beaten enemies, and keeps its best rating. */
  static updateStars(percent: number): void {
    if (!LevelInfo.currentLevel) return;
    const stars = countStars(percent);
    const number = LevelInfo.currentLevel.index + 1;
    const best = savedCount(`LevelStarInfo_Level${number}`);
    LevelInfo.currentStars.put(number, stars);
    Storage.put(`LevelStarInfo_LevelCurrent${number}`, String(stars));
    best.value = Math.max(best.value, stars);
  }

  static setBestGrade(level: Level, grade: number): void {
    level.bestGrade = grade;
  }

  /** Writes a number as in the names of the levels' folders. */
  static twoDigits(number: number): string {
    return String(number).padStart(2, "0");
  }

  /** Returns the file on which the level is played in the current mode. */
  static getMapPath(level: Level): string {
    return getModeMap(GameMode.current) ?? getLevelMap(level);
  }

  /** Returns null for a side mission if none is chosen. */
  static getModeMapPath(): string | null {
    const { currentLevel } = LevelInfo;
    return GameMode.isStory ? currentLevel && getLevelMap(currentLevel) : getModeMap(GameMode.current);
  }

  /** Returns the folder with the files of a story level. */
  static getEpisodeMissionPath({ episode, area, mission }: Level): string {
    return `maps/episode${episode}/area0${Number(area)}/mission${mission}`;
  }

  static selectStoryMode(): void {
    selectMode(LevelInfo.getGameModeById(GameMode.STORY));
  }

  /** Selects a mode. The player's weapons change with it. */
  static selectGameModeByName(name: string): void {
    const mode = LevelInfo.gameModes.toArray().find((candidate) => candidate.name === name);
    if (!mode) return;
    selectMode(mode);
    if (mode.standsAlone) LevelInfo.hangarMode = mode.name;
    ShellHooks.applyModeLoadout(mode.id);
    if (mode.id !== GameMode.STORY) ShellHooks.runMenuActions(SHOW_GUNS);
  }

  /** Restores the player's own weapons, the mode's lives and the original prices. */
  static resetModeLoadout(): void {
    ShellHooks.resetWeapons();
    const mode = GameMode.current;
    const lent = mode?.standsAlone ? mode.savedLives : 0;
    if (lent === 0 || PlayerProfile.lives <= 0) PlayerProfile.lendLives(lent);
    PlayerInventory.loadGadgetCounts();
    for (const item of ["airstrike", "adrenaline", "life", "bullets"]) ShellHooks.setPriceMultiplier(item, 0);
  }

  static getGameModeById(id: number): GameMode | null {
    for (const mode of LevelInfo.gameModes) if (mode.id === id) return mode;
    return null;
  }

  static getGameModeName(id: number): string {
    return LevelInfo.getGameModeById(id)?.name ?? "";
  }

  static startCurrentLevel(): void {
    GameGlobals.requestViewChange(ViewId.LEVEL);
  }
}

function selectMode(mode: GameMode | null) {
  GameMode.current = mode;
  PlayerProfile.lendLives(0);
  mode?.refreshLoadout();
}

/**
 * Makes up a list of levels if its file is missing. The levels are in numbered folders, so they can still be played.
 */
function inferEntries(): LevelEntry[] {
  return Array.from({ length: LEVEL_COUNT }, (_, index) => {
    const Mission = LevelInfo.twoDigits(index + 1);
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
  _initStatic: () => {
    LevelInfo.levels = new ArrayList();
    LevelInfo.levelKeys.clear();
    LevelInfo.gameModes = new ArrayList();
    LevelInfo.currentStars.clear();
    LevelInfo.currentLevel = null;
    GameMode.current = null;
  },
});
