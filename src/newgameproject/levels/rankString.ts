import { Storage } from "../../platform/files/Storage.ts";
import { readConfiguration } from "../configuration.ts";

/** The storage entries with ratings of races: at first two characters for each series, later for each level. */
const BY_SERIES = "InGameRankKeyEpisode1";
const BY_LEVEL = "InGameRankKeyEpisode1_NEW";
const HEAD = 4;
const RATING = 2;
const UNRATED = "--";

/** Returns the index of a level, by "AREA<area>_MISSION<mission>". */
type FindLevel = (key: string) => number | null;

/** Loads the ratings that older versions have saved, with one for each level. */
export function loadRankString(levelCount: number, findLevel: FindLevel): string {
  const saved = Storage.get(BY_SERIES) ?? Storage.get(BY_LEVEL, "");
  if (saved === "") return UNRATED.repeat(levelCount);
  return saved.length < levelCount - HEAD ? convertRankString(saved, levelCount, findLevel) : saved;
}

/**
 * Gives each level the rating of its series. A file names the level with which each series begins, except for the
 * first.
 */
export function convertRankString(old: string, levelCount: number, findLevel: FindLevel): string {
  const starts = readConfiguration("jsonFiles/levelSplit.json") ?? [];
  let converted = "";
  for (let series = 0, level = 0; level < levelCount; series++) {
    const [area = "", mission = ""] = starts[series]?.split("-") ?? [];
    const end = findLevel(`AREA${area}_MISSION${mission.padStart(2, "0")}`) ?? levelCount;
    const at = HEAD + RATING * series;
    converted += (old.slice(at, at + RATING) || UNRATED).repeat(Math.max(0, end - level));
    level = Math.max(end, level + 1);
  }
  Storage.remove(BY_SERIES);
  Storage.put(BY_LEVEL, converted);
  return converted;
}
