/*
 * Lays coins on the road of a started race and checks where they stand, what they draw and when
 * the player collects them. Drawing is checked through a recording batch, collecting by stepping
 * the race. The race is started anew before each test.
 */
import { beforeEach, expect, onTestFinished, test } from "vitest";
import { SharedAssets } from "../../newgameproject/assets/SharedAssets.ts";
import { RecordingBatch } from "../../skeletal/skeletonFileFixture.ts";
import { Booster, type BoosterName } from "../garage/Booster.ts";
import type { PlayerCar } from "../karts/PlayerCar.ts";
import { projectRoad, updateMap } from "../RaceStep.ts";
import { race } from "../race.ts";
import { startRace } from "../raceFixture.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { addCoin, CoinCollectible } from "./CoinCollectible.ts";

let player: PlayerCar;

beforeEach(() => {
  SharedAssets.scales.put("coinScale", "0.35");
  // A coin reads this shared index in its constructor, and the initial -1 would find no height.
  CoinCollectible.profileIndex = 0;
  player = startRace([0, 120, 0, 0, 0]);
});

function lay(index: number, lane = 2, profile: string | null = null): CoinCollectible {
  const segment = RoadSegmentManager.getSegment(index);
  addCoin(segment, lane, profile);
  return segment.coins.at(-1) as CoinCollectible;
}

function drive(steps: number) {
  for (let step = 0; step < steps; step++) {
    player.update();
    updateMap();
  }
}

/** Returns left, right, top and bottom of everything that is drawn. */
function draw(coin: CoinCollectible) {
  const batch = new RecordingBatch();
  // The update works out the screen position and scale that painting uses, so it comes first.
  coin.update();
  coin.paint(batch);
  return batch.draws.map(({ corners }) => {
    const xs = corners.map(({ x }) => x);
    const ys = corners.map(({ y }) => y);
    return [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)].map(Math.round);
  });
}

test.each([
  [1, -2310],
  [2, 0],
  [3, 2310],
  [999, 0],
])("lane %d is %d road units from the middle", (lane, x) => {
  expect(lay(10, lane).position.x).toBeCloseTo(x);
});

test("coins over a ramp follow the jump, and start again if there are more of them", () => {
  const heights = [0, 1, 2, 3, 4, 5].map((index) => {
    CoinCollectible.profileIndex = index;
    return lay(20 + index, 2, "jumpCurveOne").position.y - 100;
  });
  // The sixth coin wraps round to the first height, because 5 % 5 is 0.
  expect(heights).toEqual([2500, 3000, 3400, 2500, 2000, 2500]);
});

test("at the player's distance a coin is 77 pixels wide, with a shadow below it", () => {
  TarmacDashMap.position = 714.9;
  projectRoad();
  const [shadow, coin] = draw(lay(5));
  expect(coin).toEqual([602, 678, 502, 579]);
  expect(shadow).toEqual([625, 655, 571, 586]);
  // The first height, 474, keeps a full shadow, as 500 / 26 is capped at 1. At 2500 the factor is
  // 500 / 2000 = 0.25, below the 0.8 limit.
  const [shadowOnRoad, raised = []] = draw(lay(5, 2, "singleJump"));
  expect(shadowOnRoad).toEqual(shadow);
  expect(raised[3]).toBeLessThan(571);
  // This coin is too high for a shadow.
  expect(draw(lay(5, 2, "jumpCurveOne"))).toHaveLength(1);
});

test("a hill hides the lower part of a coin, and then all of it", () => {
  TarmacDashMap.position = 714.9;
  projectRoad();
  const coin = lay(5);
  const { segment } = coin;
  if (!segment) throw new Error("The coin lies nowhere");
  // The shadow's centre is at the coin's foot, near 579 and below this edge, so it isn't drawn.
  segment.clipY = 540;
  expect(draw(coin)).toEqual([[602, 678, 502, 540]]);
  // This hides 69 of 77 pixels, about 0.9 of the image. Painting stops from 0.75 on.
  segment.clipY = 510;
  expect(draw(coin)).toEqual([]);
});

test("the player collects a coin in his way once a lap", () => {
  const coin = lay(12);
  lay(13, 1);
  lay(13, 3);
  drive(80);
  expect(race.coinsCollected).toBe(1);
  expect(draw(coin)).toEqual([]);
  drive(980);
  expect(race.coinsCollected).toBe(2);
});

function activate(booster: BoosterName) {
  Booster.initBoosterList();
  for (const each of Booster.list) each.active = each.name === booster;
  // The booster list is static, so the chosen booster would otherwise stay active afterwards.
  onTestFinished(Booster.deactivateAll);
}

test("a booster doubles the coins", () => {
  activate("Double Coins");
  lay(12);
  drive(80);
  expect(race.coinsCollected).toBe(2);
});

test("a magnet brings coins in from the side", () => {
  activate("Magnet");
  const coin = lay(13, 1);
  drive(120);
  expect(race.coinsCollected).toBe(1);
  // The pull changes the coin's z, so the coin has to move on to the segment below it.
  expect(coin.segment).toBe(RoadSegmentManager.findSegment(coin.position.z));
});
