/*
 * Checks how the outcome of a flight turns into stars, how the condition for all three is put into
 * words, and how far the camera has come on the map. The code under test reads its input from
 * shared statics: the game mode, the waves, the flight clock and the score. Each test therefore
 * sets the ones it needs, and the hook below puts them back.
 */
import { afterEach, expect, test } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { GameMode } from "../levels/GameMode.ts";
import { countStars } from "../levels/stars.ts";
import { beginWaves, setWavesOnMap } from "../waves/countWave.ts";
import { windFlightClock } from "./flightClock.ts";
import { describeStars, getStarMeasure, getStarPercent } from "./flightStars.ts";
import { getWayFlown } from "./flightWay.ts";
import { ScoreManager } from "./ScoreManager.ts";

afterEach(() => {
  GameMode.current = null;
  PolygonMap.currentMap = null;
  beginWaves();
  ScoreManager.reset();
});

const BOSSES = { bossKills: 2, enemiesSeen: 10, enemiesKilled: 10 };
const FEW_TOYS = { bossKills: 1, enemiesSeen: 10, enemiesKilled: 1 };

// Time counts as the share that is left: 29 of 60 seconds leave 51.7 percent and bring three
// stars, 31 leave 48.3 and bring two. The few toys don't matter there. In Boss Rush, two bosses
// are measured against three waves.
test.each([
  { mode: GameMode.STORY, score: FEW_TOYS, seconds: 10, stars: 1 },
  { mode: GameMode.TIME_CHALLENGE, score: FEW_TOYS, seconds: 29, stars: 3 },
  { mode: GameMode.TIME_CHALLENGE, score: BOSSES, seconds: 31, stars: 2 },
  { mode: GameMode.BOSS_CHALLENGE, score: BOSSES, seconds: 46, stars: 1 },
  { mode: GameMode.BOSS_RUSH, score: BOSSES, seconds: 10, stars: 2 },
])("mode $mode after $seconds of 60 seconds with $score brings $stars stars", (flight) => {
  GameMode.current = new GameMode(flight.mode);
  setWavesOnMap(3);
  ScoreManager.startLevel();
  // Has to follow startLevel, which sets these counts to zero.
  Object.assign(ScoreManager, flight.score);
  windFlightClock(60);
  ScoreManager.levelTime?.update(flight.seconds * STEPS_PER_SECOND);
  expect(countStars(getStarPercent(), getStarMeasure())).toBe(flight.stars);
});

test("stars are announced where there are any: not for a flight that goes on until the player falls", () => {
  GameMode.current = new GameMode(GameMode.SAVIOUR);
  expect(describeStars()).toBe("");
  GameMode.current = new GameMode(GameMode.TIME_CHALLENGE);
  windFlightClock(75);
  // Half of 75 seconds is 37.5, which is rounded up.
  expect(describeStars()).toBe("3 stars: win with 38 s left");
});

test("the way flown grows from the lower edge of the map to its top", () => {
  const map = new PolygonMap();
  PolygonMap.currentMap = map;
  map.bounds.setBounds(0, 0, 1280, 10_720);
  const parts = [10_000, 5000, 0].map((top) => {
    CameraController.cameraRect.setBounds(0, top, 1280, 720);
    return getWayFlown();
  });
  expect(parts[0]).toBeLessThan(parts[1] ?? 0);
  expect(parts[2]).toBe(1);
});
