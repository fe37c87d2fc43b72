/*
 * Holds the numbers by which the menu splits its races into series, and the ids of the card
 * animations, looked up once when the class is set up.
 */
import { LEVEL_COUNT } from "../../newgameproject/configuration.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

export class LevelSelectConstants {
  static readonly levelCount = LEVEL_COUNT;
  static readonly levelsPerSeries = 4;
  /** The animations of a race's card. */
  static readonly animations = {
    idle: PlatformService.getAnimID("idle"),
    idleCurrent: PlatformService.getAnimID("idle_currentLevel"),
    idleLock: PlatformService.getAnimID("idle_lock"),
    clicked: PlatformService.getAnimID("clicked"),
  } as const;
}
