import { GameGlobals } from "../../src/gamemanager/GameGlobals.ts";
import { ViewId } from "../../src/newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../../src/newgameproject/levels/LevelInfo.ts";
import { type ManualFrames, repeatableNumbers } from "../../src/platform/loop/ManualFrames.ts";
import { STEPS_PER_SECOND } from "../../src/platform/loop/StepClock.ts";
import { PlatformService } from "../../src/platform/page/PlatformService.ts";
import { race } from "../../src/TarmacDash/race.ts";
import { RoadSegment } from "../../src/TarmacDash/road/RoadSegment.ts";
import { TarmacDashMap } from "../../src/TarmacDash/TarmacDashMap.ts";
import { type PressKey, Robot } from "./Robot.ts";
import type { Skill } from "./Skill.ts";

/** More steps than loading and count-down take, and more than the longest races take. */
const MOST_STEPS_TO_START = 1200;
const MOST_STEPS = 300 * STEPS_PER_SECOND;
/** Steps after the player's finish within which every rival must have come in. */
const MOST_STEPS_AFTER_FINISH = 60 * STEPS_PER_SECOND;

/** The result of a race. */
export interface RaceReport {
  readonly isWon: boolean;
  /** False if the time of a trial ran out. */
  readonly isFinished: boolean;
  readonly place: number;
  readonly seconds: number;
  readonly coins: number;
  readonly boosts: number;
  readonly jumps: number;
  readonly takedowns: number;
  /** How many times an item, a hazard or a touch slowed the player down. */
  readonly hits: number;
  /** Seconds beside the road. */
  readonly offRoad: number;
  /** The times of the rivals in seconds, the first one first. */
  readonly rivals: readonly number[];
}

/** Drives a race from its loading until all karts have come in. The same seed gives the same race. */
export async function driveRace(
  frames: ManualFrames,
  levelIndex: number,
  { skill, seed, press }: { skill: Skill; seed: number; press: PressKey },
): Promise<RaceReport> {
  LevelInfo.setCurrentLevel(levelIndex);
  GameGlobals.requestViewChange(ViewId.PLAY);
  await frames.step(1, false);
  // This mustn't happen earlier: in the first step the last race still went on, and its result board may have used
  // random numbers.
  PlatformService.replaceRandom(repeatableNumbers(seed));
  for (let step = 0; !race.hud?.countDownEnded; step++) {
    if (step > MOST_STEPS_TO_START) throw new Error(`Race ${levelIndex + 1} doesn't start.`);
    await frames.step(1, false);
  }
  const { playerCar, objective } = race;
  if (!playerCar || !objective)
    throw new Error(`Race ${levelIndex + 1} has no kart for the player, or no task.`);

  const robot = new Robot(skill, press, seed);
  let [boosts, hits, offRoadSteps] = [0, 0, 0];
  let [wasBoosting, lastSpeed] = [false, 0];
  const finishes = new Map<object, number>();
  const noteRivals = (steps: number) => {
    for (const rival of race.aiRacers)
      if (rival.distance >= TarmacDashMap.raceLength && !finishes.has(rival)) finishes.set(rival, steps);
  };
  // A player who never steers may need forever.
  while (!race.screens.screenChangePending && race.raceClock < MOST_STEPS) {
    robot.drive();
    await frames.step(1, false);
    if (playerCar.isBoosting && !wasBoosting) boosts += 1;
    // Braking beside the road slows the kart down less than this.
    if (playerCar.speed < lastSpeed * 0.9 && !wasBoosting) hits += 1;
    if (Math.abs(playerCar.position.x) > RoadSegment.roadWidth) offRoadSteps += 1;
    wasBoosting = playerCar.isBoosting;
    lastSpeed = playerCar.speed;
    noteRivals(race.raceClock);
  }
  robot.letGo();
  const steps = race.raceClock;
  const report = {
    isWon: objective.isMet(playerCar, steps),
    isFinished: playerCar.distance >= TarmacDashMap.raceLength,
    place: playerCar.place,
    seconds: steps / STEPS_PER_SECOND,
    coins: race.coinsCollected,
    boosts,
    jumps: playerCar.jumpCount,
    takedowns: playerCar.takedowns,
    hits,
    offRoad: offRoadSteps / STEPS_PER_SECOND,
  };
  for (let after = 1; finishes.size < race.aiRacers.length; after++) {
    if (after > MOST_STEPS_AFTER_FINISH) throw new Error(`A rival in race ${levelIndex + 1} never finishes.`);
    await frames.step(1, false);
    noteRivals(steps + after);
  }
  return { ...report, rivals: [...finishes.values()].map((finish) => finish / STEPS_PER_SECOND) };
}
