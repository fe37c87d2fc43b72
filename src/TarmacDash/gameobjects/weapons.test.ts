/*
 * Checks hazards and shots from the moment they are put on the road until they hit something or
 * are taken off it and used again. Tests either call `touch` and update single weapons, which
 * isolates one rule, or drive the player and the map together, which includes movement and
 * collisions. The events that karts receive show the hits, and the lists of the race and its
 * segments show what is left.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { RecordingBatch } from "../../skeletal/skeletonFileFixture.ts";
import { type AICar, addAiKart } from "../karts/AICar.ts";
import type { Kart } from "../karts/Kart.ts";
import { PlayerCar } from "../karts/PlayerCar.ts";
import { updateMap } from "../RaceStep.ts";
import { race } from "../race.ts";
import { startRace, touch } from "../raceFixture.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { PowerUpData } from "./PowerUpData.ts";
import { addBullet, addDropable, addHazard } from "./RoadHazards.ts";
import { addSwitch } from "./Switch3D.ts";

let player: PlayerCar;

beforeEach(() => {
  player = startRace([0, 200, 0, 0, 0]);
});

afterEach(() => PlatformService.replaceRandom(Math.random));

const segment = (index: number) => RoadSegmentManager.getSegment(index);

function item(key: string): PowerUpData {
  const found = PowerUpData.items.get(key);
  if (!found) throw new Error(`There is no ${key}`);
  return found;
}

/** Records which events the kart receives. */
function listen(kart: Kart): number[] {
  const events: number[] = [];
  // The spy replaces the kart's reaction, so a hit can't slow it down and disturb the rest of the
  // test.
  vi.spyOn(kart, "onExternalEvent").mockImplementation((code) => events.push(code));
  return events;
}

function drive(steps: number) {
  for (let step = 0; step < steps; step++) {
    player.update();
    updateMap();
  }
}

function addRival(index: number, lane = 2, speed = 0): AICar {
  return addAiKart(segment(index), speed, lane);
}

// The codes are those for a skid, a hit and spikes. Only the spikes stay on the road after a hit.
test.each([
  ["dropable_0", 619, 0],
  ["dropable_1", 619, 0],
  ["dropable_2", 620, 0],
  ["dropable_3", 622, 1],
])("%s sends the kart event %d, and then %d of it are left on the road", (name, code, left) => {
  addDropable(segment(10), { name });
  const events = listen(player);
  drive(60);
  // The contact lasts for several steps, but it must send a single event.
  expect(events).toEqual([code]);
  expect(race.hazards).toHaveLength(left);
  // A used hazard has to leave its segment as well as the race's list.
  expect(segment(10).objects).toHaveLength(left);
});

// The road is 3500 units wide by this measure: 0.3 * 3500 is 1050, and the limit is 1.3 * 3500, or
// 4550. If both forms are given, `positionX` wins.
test.each([
  ["in half-widths", { offsetX: 0.3 }, 1050],
  ["in road units", { offsetX: 0.3, positionX: -700 }, -700],
  ["never far off the road", { positionX: 9000 }, 4550],
])("the place of a level's hazard is %s", (_form, place, x) => {
  addDropable(segment(10), { name: "dropable_0", ...place });
  expect(race.hazards[0]?.position.x).toBe(x);
});

test("a level with an unknown hazard is refused", () => {
  expect(() => addDropable(segment(10), { name: "dropable_9" })).toThrow("dropable_9");
});

test("the player can drive over his own banana for seven seconds", () => {
  addHazard(segment(10), player, 0, item("dropable_1"));
  const events = listen(player);
  const [banana] = race.hazards;
  // Seven seconds are 420 steps at 60 a second. Only the banana is updated, so its time passes
  // while the player stays where he is.
  for (let step = 0; step < 420; step++) banana?.update();
  touch(banana, player);
  expect(events).toEqual([]);
  // One more step ends the owner's protection.
  banana?.update();
  touch(banana, player);
  expect(events).toEqual([619]);
});

test("after five seconds, spikes can hit their first victim again", () => {
  addDropable(segment(10), { name: "dropable_3" });
  const [spikes] = race.hazards;
  const rival = addRival(20);
  const [events, rivalEvents] = [listen(player), listen(rival)];
  const touchBoth = () => {
    touch(spikes, player);
    touch(spikes, rival);
  };
  touchBoth();
  // The second round comes at once and must add nothing, because both karts have already been
  // served.
  touchBoth();
  expect([events, rivalEvents]).toEqual([[622], [622]]);
  // Five seconds are 300 steps, and one more lets the time run out. Only the player, who was
  // touched first, can then be hit again.
  for (let step = 0; step < 301; step++) spikes?.update();
  touchBoth();
  expect([events, rivalEvents]).toEqual([[622, 622], [622]]);
});

// The chance of a hit has its limit between these two numbers.
test.each([
  ["now and then", 0.28, [619]],
  ["mostly not", 0.295, []],
])("hazards hit rivals behind the camera: %s", (_how, random, expected) => {
  PlatformService.replaceRandom(() => random);
  addDropable(segment(10), { name: "dropable_0" });
  // Segments are 1000 units long, so the camera is now far beyond segment 10, where figures aren't
  // updated and can't collide in the usual way.
  TarmacDashMap.position = 30000;
  const events = listen(addRival(10, 0));
  race.hazards[0]?.update();
  expect(events).toEqual(expected);
});

test("a shot flies straight ahead above the road, or turns towards its target", () => {
  const rival = addRival(60, 4);
  rival.position.x = 2100;
  player.update();
  player.position.x = 700;
  // The first shot keeps its x of 700. The second moves 84 units towards the rival at 2100. The
  // third moves 200 * cos 60°, or 100, to the right, and its angle doesn't change how far it gets
  // along the road.
  addBullet(segment(5), player, item("shootable_1"), 90, null);
  addBullet(segment(5), player, item("shootable_1"), 90, rival);
  addBullet(segment(5), player, item("shootable_1"), 60, null);
  for (const bullet of race.projectiles) bullet.update();
  const places = race.projectiles.map(({ position }) => [position.x, position.y, position.z].map(Math.round));
  // The shot's own speed of 200 is added to the player's 125.
  expect(places).toEqual([
    [700, 600, 4325],
    [784, 600, 4325],
    [800, 600, 4325],
  ]);
});

test("a shot reaches the rival ahead, even round a bend and over the start line", () => {
  player = startRace([20, 100, 20, 40, 0]);
  // From segment 124, the rival is on segment (124 + 20) % 140, which is 4, so the shot has to
  // cross the start line.
  for (const start of [10, 124]) {
    player.position.setXYZ(0, 0, start * 1000 + 500);
    // This keeps the camera 4285 units behind the player, as 500 + 3785 is 4285.
    TarmacDashMap.position = start * 1000 - 3785;
    player.update();
    const rival = addRival((start + 20) % 140, 2, 100);
    // The bystander is level with the target but in another lane, so a shot that follows its
    // target must miss him.
    const bystander = addRival((start + 20) % 140, 0, 100);
    const events = [listen(player), listen(rival), listen(bystander)];
    addBullet(segment(start + 1), player, item("shootable_2"), 90, rival);
    drive(150);
    expect(events).toEqual([[], [620], []]);
    expect(race.projectiles).toEqual([]);
  }
});

const RAMP = { name: "ramp", assetId: "jumpRamp", actorAttributes: "", animToSet: "idle", lane: 2 };

// The obstacles are functions because the table is built before `beforeEach` has started the race.
test.each([
  ["a rival", () => addRival(30)],
  ["a ramp", () => addSwitch(segment(30), RAMP)],
])("the player's shot flies above the horizon, and comes down to hit %s", (_what, place) => {
  player.update();
  place();
  addBullet(segment(5), player, item("shootable_1"), 90, null);
  // The bone is fetched while the shot is still listed, because the list is empty by the time of
  // the last check.
  const seen = race.projectiles[0]?.figure.gameSkeleton.skeleton.findBone("main");
  drive(20);
  // The y of the screen grows downwards, so a smaller value is higher up.
  expect(seen?.worldY).toBeLessThan(340);
  drive(80);
  expect(race.projectiles).toEqual([]);
  expect(seen?.worldY).toBeGreaterThan(360);
});

test("shots don't fly through rivals, however fast the player drives", () => {
  // The player alone covers 212 units in a step. Distances that are 50 apart thus put the rival at
  // many different points between two positions of the shot.
  for (let distance = 5000; distance < 6000; distance += 50) {
    // A new race for each distance keeps rivals and shots of earlier rounds out of the way.
    player = startRace([0, 100, 0, 0, 0]);
    PlayerCar.playerSpeed = PlayerCar.basePlayerSpeed = player.speed = 212;
    player.update();
    const z = player.position.z + distance;
    const rival = addRival(Math.trunc(z / 1000));
    rival.position.z = z;
    const events = listen(rival);
    addBullet(segment(5), player, item("shootable_3"), 90, null);
    drive(30);
    expect(events, `${distance} ahead`).toEqual([620]);
  }
});

test("a shot that hits nothing ends after a hundred segments", () => {
  addBullet(segment(5), player, item("shootable_1"), 90, null);
  // A hundred segments are 100,000 units, which take about 308 steps at 200 + 125 units each.
  drive(308);
  expect(race.projectiles).toHaveLength(1);
  drive(2);
  expect(race.projectiles).toEqual([]);
  // The shot passes through many segments, and none of them may keep it in its list.
  for (const { objects } of RoadSegmentManager.getInstance().segments) expect(objects).toEqual([]);
});

test("weapons that have left the road are used again", () => {
  addDropable(segment(10), { name: "dropable_0" });
  const [oil] = race.hazards;
  touch(oil, player);
  addHazard(segment(20), null, 700, item("dropable_2"));
  expect(race.hazards).toEqual([oil]);
  // The old reference shows the new segment, place and item, so the same object was armed again.
  expect([oil?.segment, oil?.position.x, oil?.item.key]).toEqual([segment(20), 700, "dropable_2"]);
  const events = listen(player);
  // The player has touched this object before. The hit shows that a reused weapon doesn't remember
  // whom it served.
  touch(oil, player);
  expect(events).toEqual([620]);
});

test("a sign warns of a shot from behind until the shot can be seen", () => {
  player.position.z = 30000;
  // The camera is 4285 units behind the player, so the rival's shot from segment 16 starts well
  // behind it.
  TarmacDashMap.position = 25715;
  player.update();
  const rival = addRival(16);
  addBullet(segment(16), rival, item("shootable_1"), 90, null);
  addBullet(segment(16), player, item("shootable_1"), 90, null);
  const [shot, own] = race.projectiles;
  // Both shots paint into one batch, so a sign for the player's own shot would raise the count.
  const countSigns = () => {
    const batch = new RecordingBatch();
    shot?.paintWarning(batch);
    own?.paintWarning(batch);
    return batch.draws.length;
  };
  // The steps add up, so the signs are counted after 5, 25, 45 and 65 steps.
  const signs = [5, 20, 20, 20].map((steps) => {
    drive(steps);
    return countSigns();
  });
  // The sign and its echo are drawn.
  expect(signs).toEqual([0, 2, 2, 0]);
});
