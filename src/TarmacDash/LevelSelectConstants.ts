/*
 * Fixes how many levels there are and make a series.
 */
import { LEVEL_COUNT } from "../newgameproject/configuration.ts";

export class LevelSelectConstants {
  static readonly levelCount = LEVEL_COUNT;
  static readonly levelsPerSeries = 4;
}
