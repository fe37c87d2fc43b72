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

/** Actions for a menu on which the player is about to choose his weapons. */
export const SHOW_GUNS = "unhide>s_GUNS.048,unhide>s_GUNS.043";

const findLevel = (key: string) => LevelInfo.levelKeys.get(key);

/** All levels in their order, the chosen one, and how far the player has come. */
export class LevelInfo {
  static levels = new ArrayList<Level>();
  /** "AREA<area>_MISSION<mission>" -> index of the level. */
  static readonly levelKeys = new DictionaryKeyValue<string, number>();
  static currentLevel: Level | null = null;
  static gameModes = new ArrayList<GameMode>();
  /** What FLY leads to in the hangar, whatever missions are looked at meanwhile. The first one is open to everybody. */
  static hangarMode = "Mercenary";
  /** Number of a level, from 1 -> stars of its last rating. */
  static readonly currentStars = new DictionaryKeyValue<number, number>();
  /** Two characters for each level: how older versions have rated the player there. */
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
    // What was won stays open, also when the saved number is damaged.
    LevelInfo.saveLastUnlockedLevel(levels.toArray().findLastIndex(({ completed }) => completed));
  }

  static convertRankString(old: string): string {
    return convertRankString(old, LevelInfo.levels.size, findLevel);
  }

  /** Index of the highest level that can be played. */
  static get lastUnlocked(): number {
    return Level.lastUnlocked;
  }

  /** Which package of packed images belongs to which level. */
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

  /** None after the last level. */
  static getNextLevel(): Level | null {
    return LevelInfo.currentLevel && LevelInfo.getLevelByIndex(LevelInfo.currentLevel.index + 1);
  }

  /** The level after the current one can be played from now on. */
  static unlockNextLevel(): void {
    const next = LevelInfo.getNextLevel();
    if (next) LevelInfo.saveLastUnlockedLevel(next.index - 1);
  }

  /** The level after this one is open from now on. Who plays an old level again loses nothing. */
  static saveLastUnlockedLevel(index: number): void {
    Level.lastUnlocked = Math.max(Level.lastUnlocked, index + 1);
  }

  /** Rates the current level by the percentage of its enemies that were beaten. Its best rating stays. */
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

  /** As in the names of the levels' folders. */
  static twoDigits(number: number): string {
    return String(number).padStart(2, "0");
  }

  /** Where the file lies that the level is played on in the current mode. */
  static getMapPath(level: Level): string {
    return getModeMap(GameMode.current) ?? getLevelMap(level);
  }

  /** Null for a side mission while none is chosen. */
  static getModeMapPath(): string | null {
    const { currentLevel } = LevelInfo;
    return GameMode.isStory ? currentLevel && getLevelMap(currentLevel) : getModeMap(GameMode.current);
  }

  /** The folder with what a level of the story brings along. */
  static getEpisodeMissionPath({ episode, area, mission }: Level): string {
    return `maps/episode${episode}/area0${Number(area)}/mission${mission}`;
  }

  static selectStoryMode(): void {
    selectMode(LevelInfo.getGameModeById(GameMode.STORY));
  }

  /** The player changes his weapons with the mode. */
  static selectGameModeByName(name: string): void {
    const mode = LevelInfo.gameModes.toArray().find((candidate) => candidate.name === name);
    if (!mode) return;
    selectMode(mode);
    if (mode.standsAlone) LevelInfo.hangarMode = mode.name;
    ShellHooks.applyModeLoadout(mode.id);
    if (mode.id !== GameMode.STORY) ShellHooks.runMenuActions(SHOW_GUNS);
  }

  /** Back to the player's own weapons, to the mode's lives and to the first prices. */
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

/** The levels lie in numbered folders: even without their list they can be found and played. */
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
