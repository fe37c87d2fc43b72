import { GameMode } from "../levels/GameMode.ts";
import { PERCENT_FOR_STARS, type StarMeasure } from "../levels/stars.ts";
import { getLastWave, getWaveRecord } from "../waves/countWave.ts";
import { getPercentLeft, getTimeLimit } from "./flightClock.ts";
import { ScoreManager } from "./ScoreManager.ts";

/** Where it isn't the toys that count. */
const measures: ReadonlyMap<number | undefined, StarMeasure> = new Map([
  [GameMode.BOSS_RUSH, "bosses"],
  [GameMode.BOSS_CHALLENGE, "time"],
  [GameMode.TIME_CHALLENGE, "time"],
]);

export const getStarMeasure = (): StarMeasure => measures.get(GameMode.current?.id) ?? "toys";

/** How well the flight went, as its stars see it. */
export function getStarPercent(): number {
  const { enemiesKilled, enemiesSeen, bossKills } = ScoreManager;
  const percents = {
    toys: () => (enemiesKilled / enemiesSeen) * 100,
    time: getPercentLeft,
    bosses: () => (bossKills / (getLastWave() ?? 1)) * 100,
  };
  return percents[getStarMeasure()]();
}

/** What has to be done for all of them, in one line; empty for flights without an end, which have none. */
export function describeStars(): string {
  if (getWaveRecord() && getLastWave() === null) return "";
  const measure = getStarMeasure();
  const most = PERCENT_FOR_STARS[measure][2];
  if (measure === "bosses") return "A star for each of them!";
  if (measure === "toys") return `3 stars: shoot down ${most}% of the toys`;
  return `3 stars: win with ${Math.ceil((getTimeLimit() * most) / 100)} s left`;
}
