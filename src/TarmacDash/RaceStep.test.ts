/*
 * Drives the race by its step functions and checks the shared state they leave behind. The setup
 * before each test builds a straight track of 100 segments and keeps its player; tests then set
 * the camera, karts or overlay by hand and call `drive`, `projectRoad` or `rankRacers`. `Crate`
 * objects record updates, touches and removal. The race and the map are shared by all tests, so
 * the overlay and the spies are cleared after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CollisionAABB } from "../gamemanager/collisions/CollisionAABB.ts";
import type { GameObject } from "../gamemanager/entity/GameObject.ts";
import { PlainObject } from "../gamemanager/entity/objectFixture.ts";
import { PlainScreen } from "../gamemanager/views/screenFixture.ts";
import { SoundRegistry } from "../newgameproject/sound/SoundRegistry.ts";
import { addAiKart } from "./karts/AICar.ts";
import type { PlayerCar } from "./karts/PlayerCar.ts";
import { isRaceOver, projectRoad, rankRacers, updateMap } from "./RaceStep.ts";
import { race } from "./race.ts";
import { startRace } from "./raceFixture.ts";
import { raceSound } from "./raceSounds.ts";
import type { RoadSegment } from "./road/RoadSegment.ts";
import { RoadSegmentManager } from "./road/RoadSegmentManager.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/**
 * An overlay other than the result board: clock, laps and places stop, but collisions are still
 * tested.
 */
const PAUSE = 401;
const RESULT_BOARD = 404;
const { getSegment, segmentAhead, findSegment } = RoadSegmentManager;

/** An object that is wide enough to touch everything, and records what happens to it. */
class Crate extends PlainObject {
  segment: RoadSegment | null = null;
  lane = -1;
  updates = 0;
  isDestroyed = false;
  readonly touched: GameObject[] = [];

  constructor(segment: number) {
    super();
    const box = new CollisionAABB(this);
    // With boxes this large, the distance in segments alone decides who meets.
    box.setSize(1e5, 1e5);
    box.setCollisionLayer("enemyLayer");
    this.collision = box;
    this.segment = getSegment(segment);
    getSegment(segment).objects.push(this);
  }

  override update(): void {
    this.updates += 1;
  }
  override onCollision(other: GameObject): boolean {
    this.touched.push(other);
    return false;
  }
  override onDestroy(): void {
    this.isDestroyed = true;
  }
}

/**
 * Tests that call `startRace` again for another road don't reassign this, so they must not rely on
 * it.
 */
let player: PlayerCar;

beforeEach(() => {
  // The five numbers are enter, hold, exit, curve and height.
  player = startRace([0, 100, 0, 0, 0]);
});

afterEach(() => {
  race.screens.currentScreen = null;
  vi.restoreAllMocks();
});

/**
 * Skips the player's own `update`, so his segment and position stay as the test has set them.
 */
function drive(steps = 1) {
  for (let step = 0; step < steps; step++) updateMap();
}

test("a steady bend moves each segment further to the side", () => {
  startRace([0, 100, 0, 4, 0]);
  TarmacDashMap.position = 10_000;
  projectRoad();
  // The camera stands at the very start of segment 10, so the turn begins at 0 and grows by 4 per
  // segment: 0, then 0 + 4, 4 + 8, 12 + 12 and 24 + 16.
  expect([10, 11, 12, 13, 14].map((index) => getSegment(index).farXOffset)).toEqual([0, 4, 12, 24, 40]);
});

test("in a bend the road moves evenly, even from one segment to the next", () => {
  startRace([0, 80, 0, 60, 0]);
  const places = Array.from({ length: 30 }, (_, step) => {
    TarmacDashMap.position = 20_000 + step * 100;
    projectRoad();
    return getSegment(26).near.screenX;
  });
  // `slice(1)` shifts the list by one, so `places[step]` is the place before `x`. Comparing
  // neighbouring ways then shows a jump where the camera passes 21,000 and 22,000.
  const ways = places.slice(1).map((x, step) => x - (places[step] ?? 0));
  for (const [step, way] of ways.slice(1).entries())
    expect(Math.abs(way - (ways[step] ?? 0))).toBeLessThan(1);
});

test.each([0, 12_345, 55_000, 99_999])(
  "from %d the road has no gap, not even at the start line",
  (position) => {
    // The three stretches have 40, 20 and 40 segments, so 99,999 is the last unit of the track and
    // the view from there runs across the start line.
    startRace([10, 20, 10, 40, 4], [5, 10, 5, -60, -3], [0, 40, 0, 0, -1]);
    TarmacDashMap.position = position;
    projectRoad();
    const base = findSegment(position);
    for (let ahead = 1; ahead < 69; ahead++) {
      const { screenX, screenY, screenWidth } = segmentAhead(base, ahead).far;
      expect(segmentAhead(base, ahead + 1).near).toMatchObject({ screenX, screenY, screenWidth });
    }
  },
);

test("the camera follows the kart at once to the side, and slowly upwards", () => {
  player.position.x = 1000;
  vi.spyOn(player, "height", "get").mockReturnValue(5000);
  drive();
  // One step covers 0.8 of the way from 0 to 1000.
  expect(TarmacDashMap.cameraX).toBeCloseTo(800);
  expect(TarmacDashMap.position).toBe(125);
  drive(200);
  // The kart's height of 5000 is cut to the greatest lift, so the camera settles at 4400 instead
  // of following it further.
  expect(TarmacDashMap.cameraHeight).toBeCloseTo(4400);
  // The height is a static value, so the test puts it back itself.
  TarmacDashMap.cameraHeight = 3200;
});

test("only objects within the camera's reach are updated", () => {
  // The view takes in 70 segments, counted from the camera's own: 0 to 69.
  const [near, last, beyond] = [new Crate(0), new Crate(69), new Crate(70)];
  drive();
  expect([near, last, beyond].map(({ updates }) => updates)).toEqual([1, 1, 0]);
});

test("when an object leaves the road, those behind it are still updated", () => {
  const [first, gone, last] = [new Crate(30), new Crate(30), new Crate(30)];
  // Once the first crate has gone, the next one moves to index 0. The loop must stay at that
  // index, or it would skip a crate.
  vi.spyOn(first, "update").mockImplementation(() => getSegment(30).removeObject(first));
  gone.setRemove(true);
  drive();
  expect(gone).toMatchObject({ updates: 0, isDestroyed: true });
  expect(last.updates).toBe(1);
  expect(getSegment(30).objects).toEqual([last]);
});

test.each([
  { player: 20, crate: 20, meets: true },
  { player: 20, crate: 21, meets: true },
  { player: 20, crate: 19, meets: true },
  { player: 20, crate: 22, meets: false },
  { player: 99, crate: 0, meets: true },
  { player: 0, crate: 99, meets: true },
])("a player on segment $player touches a crate on $crate: $meets", ({ player: at, crate, meets }) => {
  // Puts the camera five segments behind the player, so that the segment before his is in view,
  // too. For segment 0 that is 95,000.
  TarmacDashMap.position = ((at + 95) % 100) * 1000;
  player.segment = getSegment(at);
  const [one, other] = [new Crate(crate), new Crate(crate)];
  drive();
  // The crates are tested against each other before the player, hence the order. They meet even if
  // he is too far away.
  expect(one.touched).toEqual(meets ? [other, player] : [other]);
});

test("an object changes segment at the end of the step, unless it was removed before", () => {
  const [mover, hit] = [new Crate(30), new Crate(30)];
  // The double request must still put the mover on its new segment just once.
  for (const crate of [mover, mover, hit]) race.objectMoves.requestMove(getSegment(31), crate);
  vi.spyOn(hit, "update").mockImplementation(() => {
    race.objectMoves.cancelMove(hit);
    getSegment(30).removeObject(hit);
  });
  drive();
  expect([30, 31].map((index) => getSegment(index).objects)).toEqual([[], [mover]]);
  expect(mover.segment).toBe(getSegment(31));
});

/** Drives the camera over the start line this many times, and returns the current lap after each time. */
function driveLaps(laps: number, of: number): number[] {
  race.laps = of;
  return Array.from({ length: laps }, () => {
    // At 125 units a step, the first step goes from 99,900 over the line to 25. The second must
    // not count the lap again.
    TarmacDashMap.position = 99_900;
    drive(2);
    return race.currentLap;
  });
}

// The lap starts at 1. With three laps it goes to 2, then to 3 with the sound, and then past the
// last lap, which sets it to 0. A single lap goes straight to 0, without the sound.
test.each([
  { laps: 1, seen: [0], sounds: [] },
  { laps: 3, seen: [2, 3, 0], sounds: [raceSound.finalLap] },
])("a race ends after $laps laps", ({ laps, seen, sounds }) => {
  const play = vi.spyOn(SoundRegistry, "playSound");
  expect(driveLaps(laps, laps)).toEqual(seen);
  expect(isRaceOver()).toBe(true);
  expect(play.mock.calls.map(([id]) => id)).toEqual(sounds);
});

test("while an overlay is open the karts drive on, but clock, laps and places stop", () => {
  const crate = new Crate(player.segment?.index ?? 0);
  race.screens.currentScreen = new PlainScreen(RESULT_BOARD);
  // The line is crossed, but the lap flag stays set because nobody counts it. The first step
  // without an overlay makes up for it below.
  expect(driveLaps(1, 3)).toEqual([1]);
  expect(crate.touched).toEqual([]);
  expect(race.raceClock).toBe(0);
  expect(player.place).toBe(0);

  race.screens.currentScreen = new PlainScreen(PAUSE);
  drive();
  expect(race.currentLap).toBe(1);
  race.screens.currentScreen = null;
  drive();
  expect(race).toMatchObject({ currentLap: 2, raceClock: 1 });
});

test("the kart that has come furthest leads; if karts are level, the player comes last", () => {
  // `addAiKart` also enters the kart in `race.aiRacers`, from which `rankRacers` reads.
  const rival = (progress: number) => Object.assign(addAiKart(getSegment(10), 100, 2), { progress });
  const [level, ahead, levelToo, behind] = [rival(0.5), rival(0.6), rival(0.5), rival(0.1)];
  player.progress = 0.5;
  rankRacers();
  const order = [ahead, level, levelToo, player, behind];
  expect(race.ranking).toEqual(order);
  expect(order.map(({ place }) => place)).toEqual([1, 2, 3, 4, 5]);
});
