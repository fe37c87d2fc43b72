/*
 * Puts rivals on a running race and checks how they pass, fight, recover from hits and are drawn.
 * Some tests call a kart's own update, which isolates it; others step the whole race, which is
 * needed when karts must change segments. Segments are 1000 units long and the track has 200 of
 * them, so segment 20 begins at 20,000 and positions wrap after 199.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { RecordingBatch } from "../../skeletal/skeletonFileFixture.ts";
import { PowerUpData } from "../gameobjects/PowerUpData.ts";
import {
  RACE_EVENT_HIT,
  RACE_EVENT_ITEM_RECEIVED,
  RACE_EVENT_SKID,
  RACE_EVENT_SPIKES,
} from "../gameobjects/RaceEvents.ts";
import { addHazard } from "../gameobjects/RoadHazards.ts";
import { paintMap } from "../RaceDrawing.ts";
import { updateMap } from "../RaceStep.ts";
import { race } from "../race.ts";
import { startRace } from "../raceFixture.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { type AICar, addAiKart } from "./AICar.ts";
import type { PlayerCar } from "./PlayerCar.ts";

let player: PlayerCar;

beforeEach(() => {
  // The race is shared by all modules, so each test starts a new one to get rid of the last test's
  // karts and hazards.
  player = startRace([0, 200, 0, 0, 0]);
});

function place(segment: number, { lane = 2, speed = 100 } = {}): AICar {
  // The speed is given to the new kart and also set as its current one, so that tests needn't wait
  // for it to accelerate.
  const kart = addAiKart(RoadSegmentManager.getSegment(segment), speed, lane);
  kart.speed = speed;
  return kart;
}

/** Runs steps of the whole race, in which karts change segments. */
function drive(steps: number) {
  for (let step = 0; step < steps; step++) updateMap();
}

function hazardOf(owner: PlayerCar | null) {
  const item = PowerUpData.items.get("dropable_2");
  if (!item) throw new Error("No such item");
  addHazard(RoadSegmentManager.getSegment(50), owner, 0, item);
  // The newest hazard is taken from the end of the list. Its segment hardly matters, because the
  // test passes it to the kart by hand.
  const hazard = race.hazards.at(-1);
  if (!hazard) throw new Error("No hazard was laid");
  return hazard;
}

// Only a slower kart in the same lane, ahead and fewer than ten segments away, matters: 29 - 20 =
// 9 slows the kart to 60, while 30 - 20 = 10 leaves it at 100.
test.each([
  { rival: 29, lane: 2, speed: 60 },
  { rival: 30, lane: 2, speed: 100 },
  { rival: 29, lane: 3, speed: 100 },
  { rival: 19, lane: 2, speed: 100 },
])("behind a slower kart on segment $rival and lane $lane, one on segment 20 drives at $speed", (other) => {
  const kart = place(20);
  place(other.rival, { lane: other.lane, speed: 60 });
  kart.update();
  expect(kart.speed).toBe(other.speed);
});

test("a kart looks at where the others are now, not where they started", () => {
  const kart = place(100);
  const other = place(20, { speed: 60 });
  // This is segment 105, five ahead of the first kart, although the other one was placed on
  // segment 20. Whole steps of the race have to follow, since they move karts to their new
  // segments.
  other.position.z = 105_000;
  drive(2);
  expect(kart.speed).toBe(60);
});

// In the outer lanes the draw must not lead off the road, so the only neighbour is taken. In the
// middle, a low draw leads to the lower lane and a high one to the higher lane.
test.each([
  { lane: 0, random: 0, next: 1 },
  { lane: 4, random: 0.9, next: 3 },
  { lane: 2, random: 0.2, next: 1 },
  { lane: 2, random: 0.7, next: 3 },
])("a quicker kart in lane $lane changes to lane $next to pass", ({ lane, random, next }) => {
  const kart = place(20, { lane });
  place(25, { lane, speed: 60 });
  PlatformService.replaceRandom(() => random);
  // The lane is looked at after every 60 steps, for at most 600, because the test doesn't fix the
  // step in which the kart changes.
  for (let seconds = 0; seconds < 10 && kart.lane === lane; seconds++) drive(60);
  expect(kart.lane).toBe(next);
  PlatformService.replaceRandom(Math.random);
});

test("a quicker kart that has changed lanes passes the slower one", () => {
  const quick = place(20, { lane: 3, speed: 120 });
  const slow = place(25, { speed: 100 });
  // The quick kart already belongs to lane 3 but is still level with the slow one's line, as at
  // the beginning of a lane change.
  quick.lanePosition = slow.lanePosition;
  drive(500);
  expect(quick.isBehind(slow)).toBe(false);
});

test("a rival's place depends on the distance it has driven, not on its speed before a collision", () => {
  const kart = place(20);
  for (let step = 0; step < 50; step++) {
    kart.update();
    // Braking after each update changes the speed once the kart has moved. A distance summed up
    // from that later speed would drift away from the real position.
    kart.brake();
  }
  expect(kart.distance).toBeCloseTo(kart.position.z - 20_000);
});

test("a rival that fails stops neither the others nor the race", () => {
  const [broken, sound] = [place(20), place(40)];
  vi.spyOn(console, "error").mockImplementation(() => {});
  vi.spyOn(broken.figure, "standOn").mockImplementation(() => {
    throw new Error("A bone is missing");
  });
  drive(10);
  // Ten steps at a speed of 100 take this kart from 40,000 to about 41,000, so it has lost almost
  // nothing.
  expect(sound.position.z).toBeGreaterThan(40_900);
  expect(race.updateCount).toBe(10);
  // The figure fails in every step, but the failure is reported only once.
  expect(console.error).toHaveBeenCalledTimes(1);
  vi.restoreAllMocks();
});

// Shots go forwards and dropped items backwards, each within a window that contains 5500 but
// neither 5000 nor 6000. The last two cases cross the finish line: 198,000 + 5500 wraps to 3500,
// and 2000 - 5500 wraps to 196,500.
test.each([
  { item: "shootable_1", ahead: 5000, isUsed: false },
  { item: "shootable_1", ahead: 5500, isUsed: true },
  { item: "shootable_1", ahead: 6000, isUsed: false },
  { item: "shootable_1", ahead: -5500, isUsed: false },
  { item: "dropable_1", ahead: -5500, isUsed: true },
  { item: "dropable_1", ahead: -6000, isUsed: false },
  { item: "dropable_1", ahead: 5500, isUsed: false },
  { item: "shootable_1", from: 198, ahead: 5500, isUsed: true },
  { item: "dropable_1", from: 2, ahead: -5500, isUsed: true },
])("a rival with $item uses it against the player $ahead ahead: $isUsed", ({ item, from, ahead, isUsed }) => {
  const kart = place(from ?? 20, { speed: 0 });
  player.position.z = RoadSegment.wrapAdd(kart.position.z, ahead, TarmacDashMap.trackLength);
  kart.heldItem = PowerUpData.items.get(item);
  kart.onExternalEvent(RACE_EVENT_ITEM_RECEIVED, player);
  // A rival keeps a new item for 60 updates, even with the player in range, and may use it in the
  // next. Its speed of 0 keeps the gap constant.
  for (let step = 0; step < 60; step++) kart.update();
  expect(kart.heldItem).not.toBeNull();
  kart.update();
  expect(kart.heldItem === null).toBe(isUsed);
});

test.each([
  { name: "skid", event: RACE_EVENT_SKID, byPlayer: true, takedowns: 1 },
  { name: "hit", event: RACE_EVENT_HIT, byPlayer: true, takedowns: 1 },
  { name: "hit", event: RACE_EVENT_HIT, byPlayer: false, takedowns: 0 },
  { name: "spikes", event: RACE_EVENT_SPIKES, byPlayer: true, takedowns: 0 },
])("a $name slows a rival to a quarter, and counts for the player: $takedowns", (hit) => {
  const kart = place(20);
  kart.onExternalEvent(hit.event, hazardOf(hit.byPlayer ? player : null));
  expect(player.takedowns).toBe(hit.takedowns);
  expect(kart.isHit).toBe(true);
  const { z } = kart.position;
  kart.update();
  // Right after the hit, a step covers 25.75 units instead of 100. Some 200 steps later it is back
  // to about 90.
  expect(kart.position.z - z).toBeCloseTo(100 * 0.2575);
  for (let step = 0; step < 200; step++) kart.update();
  const before = kart.position.z;
  kart.update();
  expect(kart.position.z - before).toBeCloseTo(90, 0);
});

test.each([
  { camera: 30, rival: 28, shown: true },
  { camera: 30, rival: 10, shown: false },
  { camera: 30, rival: 40, shown: false },
  { camera: 1, rival: 198, shown: true },
  { camera: 198, rival: 2, shown: false },
])("a mark for a rival on segment $rival, with the camera on $camera: $shown", (places) => {
  const kart = place(places.rival, { speed: 0 });
  TarmacDashMap.position = places.camera * 1000 + 500;
  player.segment = RoadSegmentManager.getSegment((places.camera + 4) % 200);
  player.position.z = player.segment.near.worldZ;
  // Adding 300 and taking 100 off again below gives the player's lead in segments from -100 to 99,
  // also across the finish line. With the camera on 1 and the rival on 198, (5 - 198 + 300) % 200
  // = 107, so the player leads by 7.
  const lead = (places.camera + 4 - places.rival + 300) % 200;
  player.distance = 1000 * (lead - 100);
  kart.update();
  const batch = new RecordingBatch();
  kart.paintMarker(batch);
  expect(batch.draws).toHaveLength(places.shown ? 1 : 0);
});

/** Places a rival this far behind the player, who is `into` road units into his segment. */
function placeTrailing(behind: number, into = 0) {
  // This must come before the next line, because it needs the player's old position.
  TarmacDashMap.position = 50_000 + into - player.position.z;
  player.position.z = 50_000 + into;
  drive(1);
  player.update();
  // The player may have moved during the step, so the gap is measured from where he is now.
  const z = player.position.z - behind;
  const kart = place(RoadSegmentManager.findSegment(z).index, { speed: 0 });
  kart.position.z = z;
  kart.update();
  return kart;
}

test.each([
  { behind: -2000, sunk: 0 },
  { behind: 1100, sunk: 135 },
])("a rival $behind behind the player is drawn $sunk pixels lower, but its box stays in place", (wanted) => {
  const { figure } = placeTrailing(wanted.behind);
  // Painting twice shows that the sinking doesn't add up from frame to frame. Without a clip line,
  // the largest y is the figure's lowest point.
  const feet = [1, 2].map(() => {
    const batch = new RecordingBatch();
    figure.paint(batch, { clipY: Number.POSITIVE_INFINITY });
    return Math.max(...batch.draws.flatMap(({ corners }) => corners.map(({ y }) => y)));
  });
  for (const foot of feet) expect(foot - figure.screen.y).toBeCloseTo(wanted.sunk, 0);
  expect(figure.rootBone?.worldY).toBeCloseTo(figure.screen.y);
});

test("a rival that jumps close behind the player isn't drawn higher", () => {
  const kart = placeTrailing(1400);
  // The lowest point on the screen includes the sinking, which has to make up for the height of
  // the jump.
  const findFoot = () => kart.figure.screen.y + kart.figure.sunk;
  const onRoad = findFoot();
  kart.onSwitchEvent(null, "jump", "3300-1");
  for (let step = 0; step < 10; step++) kart.update();
  expect(kart.height).toBeGreaterThan(1000);
  expect(Math.abs(findFoot() - onRoad)).toBeLessThan(40);
});

// A rival close behind is covered by the player, while one further back is nearer to the camera
// and covers him. Both values of `into` are tried because the order must depend on the gap alone:
// 300 behind 50,100 is in the previous segment, but 300 behind 50,900 is in the same one.
test.each([
  { behind: 300, into: 100, order: ["rival", "player"] },
  { behind: 300, into: 900, order: ["rival", "player"] },
  { behind: 800, into: 100, order: ["player", "rival"] },
  { behind: 800, into: 900, order: ["player", "rival"] },
  { behind: 1500, into: 900, order: ["player", "rival"] },
])(
  "a rival $behind behind a player at $into of his segment is drawn in the order $order",
  ({ behind, into, order }) => {
    const kart = placeTrailing(behind, into);
    const drawn: string[] = [];
    vi.spyOn(kart.figure, "paint").mockImplementation(() => drawn.push("rival"));
    vi.spyOn(player.figure, "paint").mockImplementation(() => drawn.push("player"));
    paintMap(new RecordingBatch());
    expect(drawn).toEqual(order);
  },
);
