/*
 * Drives the player's kart through a small race, step by step, and checks steering, boosts, jumps,
 * hits, items, collisions and the lean of its body. Each test gets its kart from start, sets keys
 * or items directly, and calls update once per step, with 60 steps to a second. The keys, the
 * projectiles and the hazards live in the shared race, and the top speed is static, so they have
 * to be set up anew for a test.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { needBone } from "../../gamemanager/gui/figures.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { RecordingBatch } from "../../skeletal/skeletonFileFixture.ts";
import { PowerUpData } from "../gameobjects/PowerUpData.ts";
import { RACE_EVENT_HIT, RACE_EVENT_SKID, RACE_EVENT_SPIKES } from "../gameobjects/RaceEvents.ts";
import { Booster } from "../garage/Booster.ts";
import { race } from "../race.ts";
import { startRace } from "../raceFixture.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { type AICar, addAiKart } from "./AICar.ts";
import { PlayerCar } from "./PlayerCar.ts";

const TOP_SPEED = 125;

function start(curve = 0): PlayerCar {
  const kart = startRace([0, 100, 0, curve, 0]);
  // The kart's own speed is set as well as the static ones, so it drives at 125 from the first
  // step and needn't speed up.
  PlayerCar.playerSpeed = PlayerCar.basePlayerSpeed = TOP_SPEED;
  kart.speed = TOP_SPEED;
  return kart;
}

function hold(keys: string) {
  // Both keys are set each time, so a key that isn't named is released, and an empty text releases
  // both.
  race.steerLeftHeld = keys.includes("left");
  race.steerRightHeld = keys.includes("right");
}

function drive(kart: PlayerCar, steps: number) {
  for (let step = 0; step < steps; step++) kart.update();
}

function animationOf(kart: PlayerCar) {
  return PlatformService.getAnimName(kart.figure.currentAnimation);
}

function give(kart: PlayerCar, item: string) {
  kart.heldItem = PowerUpData.items.get(item);
  kart.itemReady = true;
}

function jump(kart: PlayerCar) {
  kart.onSwitchEvent(null, "jump", "3300-1");
}

beforeEach(() => hold(""));

test.each([
  { keys: "", curve: 0, x: 0 },
  { keys: "", curve: 60, x: -43.75 },
  { keys: "", curve: -30, x: 21.875 },
  { keys: "left", curve: 60, x: -46.667 },
  { keys: "right", curve: 60, x: 46.667 },
  { keys: "left right", curve: 0, x: -46.667 },
])("with the keys '$keys' a bend of $curve moves the kart by $x a step", ({ keys, curve, x }) => {
  const kart = start(curve);
  hold(keys);
  kart.update();
  expect(kart.position.x).toBeCloseTo(x, 3);
});

test("of two arrows the one pressed last steers; when it is lifted, the other steers again", () => {
  const kart = start();
  // Each entry lasts one step, and the sign of the movement tells which key steered. "left right"
  // after "left" means that right came last, so it gives 1; after "right" it gives -1.
  const ways = ["left", "left right", "left", "right", "left right", "right"].map((keys) => {
    const before = kart.position.x;
    hold(keys);
    kart.update();
    return Math.sign(kart.position.x - before);
  });
  expect(ways).toEqual([-1, 1, -1, 1, -1, 1]);
});

test("the kart moves and shows its steering in the same step in which a key is pressed", () => {
  const kart = start();
  drive(kart, 3);
  hold("left");
  kart.update();
  expect(kart.position.x).toBeLessThan(0);
  expect(animationOf(kart)).toBe("straight_leftLow");
});

test("off the road the kart slows down to a third of 100", () => {
  const kart = start();
  kart.position.x = 4000;
  const speeds = [1, 2, 3].map(() => {
    kart.update();
    return kart.speed;
  });
  expect(speeds).toEqual([123, 122, 121]);
  drive(kart, 200);
  expect(Math.abs(kart.speed - PlayerCar.offRoadFloor)).toBeLessThan(2);
  hold("right");
  drive(kart, 50);
  // The exact value shows that the kart is stopped at the edge of the area it may drive on,
  // however long the key is held.
  expect(kart.position.x).toBe(4550);
});

test("a boost makes the kart 1.7 times as fast for two and a half seconds", () => {
  const kart = start();
  kart.startBoost();
  drive(kart, 100);
  expect(kart.speed).toBe(212.5);
  // The boost lasts 150 steps. After 100 it is still on, and after 155 it is over and the speed is
  // back to exactly 125.
  drive(kart, 55);
  expect([kart.isBoosting, kart.speed]).toEqual([false, TOP_SPEED]);
});

// An extension adds half a second, but never beyond the full 2.5 seconds: 1.2 becomes 1.7, while
// 2.3 would become 2.8 and is cut to 2.5.
test.each([
  { left: 1.2, result: 1.7 },
  { left: 2.3, result: 2.5 },
])("extending a boost with $left seconds left gives $result", ({ left, result }) => {
  const kart = start();
  kart.startBoost();
  drive(kart, Math.round((2.5 - left) * 60));
  // The rest is given as a share of the full length, so 1.2 seconds are 0.48.
  expect(kart.boostRemaining()).toBeCloseTo(left / 2.5);
  kart.extendBoost();
  let steps = 0;
  for (; kart.isBoosting; steps++) kart.update();
  expect(steps / 60).toBeCloseTo(result, 1);
});

test("a jump can't be steered, but a glide can", () => {
  const kart = start();
  kart.onSwitchEvent(null, "jump", "3300-1");
  kart.update();
  hold("left");
  drive(kart, 10);
  expect([kart.position.x, kart.rotation, animationOf(kart)]).toEqual([0, 0, "jump_loop"]);
  drive(kart, 40);
  expect([kart.height, kart.jumpCount]).toEqual([0, 1]);
  // The left key is still held when the jump ends, so the kart has already moved on the ground.
  // The glide is measured from here, not from 0.
  const { x } = kart.position;
  kart.onSwitchEvent(null, "fly", "4700-1");
  drive(kart, 60);
  expect(kart.position.x).toBeLessThan(x);
  expect(kart.rotation).toBeGreaterThan(10);
  expect([kart.jumpCount, animationOf(kart)]).toEqual([2, "straight_fly_idle"]);
});

// A hit halves the speed, from 125 to 62.5. A shield keeps the speed in both cases, but it
// prevents only the skid from counting as a hit.
test.each([
  { event: RACE_EVENT_SKID, shielded: false, speed: 62.5, isHit: true },
  { event: RACE_EVENT_SKID, shielded: true, speed: 125, isHit: false },
  { event: RACE_EVENT_HIT, shielded: false, speed: 62.5, isHit: true },
  { event: RACE_EVENT_HIT, shielded: true, speed: 125, isHit: true },
  { event: RACE_EVENT_SPIKES, shielded: false, speed: 62.5, isHit: true },
])("event $event with shield $shielded leaves a speed of $speed", ({ event, shielded, speed, isHit }) => {
  const kart = start();
  if (shielded) {
    give(kart, "shield_1");
    // The shield needs no key: the next update uses it up and empties the slot.
    kart.update();
    expect(kart.heldItem).toBeNull();
  }
  kart.onExternalEvent(event, kart);
  expect([kart.speed, kart.isHit]).toEqual([speed, isHit]);
  // A second hit straight after the first must not halve the speed again.
  kart.onExternalEvent(RACE_EVENT_HIT, kart);
  expect(kart.speed).toBe(speed);
});

test("a kart that was hit blinks for one and a half seconds", () => {
  const kart = start();
  kart.onExternalEvent(RACE_EVENT_HIT, kart);
  const blinks: boolean[] = [];
  for (let step = 0; step < 90; step++) {
    kart.update();
    blinks.push(kart.hidden);
  }
  // This counts runs of equal values. The entry before the first one is undefined and differs from
  // both true and false, so the first run counts too, and 19 runs mean 18 switches.
  expect(blinks.filter((hidden, step) => hidden !== blinks[step - 1])).toHaveLength(19);
  kart.update();
  expect([kart.isHit, kart.hidden]).toEqual([false, false]);
});

test.each([
  { when: "on the road", shown: "hurt", prepare: () => {} },
  { when: "behind a shield", shown: "straight", prepare: (kart: PlayerCar) => give(kart, "shield_1") },
  { when: "in a jump", shown: "hurt", prepare: jump },
])("a kart that is hit $when plays $shown, and is drawn even while it blinks", ({ shown, prepare }) => {
  const kart = start();
  prepare(kart);
  drive(kart, 5);
  kart.onExternalEvent(RACE_EVENT_HIT, kart);
  expect(animationOf(kart)).toBe(shown);
  while (kart.isHit) {
    kart.update();
    const batch = new RecordingBatch();
    kart.paintOnRoad(batch);
    expect(batch.draws).not.toEqual([]);
  }
});

/** Places a rival this far ahead of the player. */
function placeRival(kart: PlayerCar, ahead: number): AICar {
  const rival = addAiKart(RoadSegmentManager.getSegment(1), 100, 2);
  // The distance wraps at the end of the track, so a rival can be ahead of the player and yet have
  // a smaller z.
  rival.position.z = RoadSegment.wrapAdd(kart.position.z, ahead, TarmacDashMap.trackLength);
  rival.speed = 100;
  return rival;
}

// A target must be more than 5000 and less than 30000 ahead. The nearest one wins, and of two at
// 9000 it is the first. A rival behind doesn't count, and the end of the track is no barrier.
test.each([
  { ahead: [5000], target: -1 },
  { ahead: [5001], target: 0 },
  { ahead: [30000], target: -1 },
  { ahead: [-8000, 20000, 9000, 9000], target: 2 },
  { from: 95_000, ahead: [20000, 9000], target: 1 },
])("of rivals $ahead ahead, the player aims at number $target", ({ from, ahead, target }) => {
  const kart = start();
  kart.position.z = from ?? kart.position.z;
  // The kart must stand still, because an update that moved it would shift distances such as 5000
  // and 5001 across the limit.
  kart.speed = 0;
  PlayerCar.basePlayerSpeed = PlayerCar.playerSpeed = 0;
  const rivals = ahead.map((distance) => placeRival(kart, distance));
  give(kart, "dropable_1");
  kart.update();
  expect(kart.shootTarget).toBeNull();
  give(kart, "shootable_1");
  kart.update();
  // Index -1 finds nothing in the array, so it stands for no target.
  expect(kart.shootTarget).toBe(rivals[target] ?? null);
  kart.usePowerUp();
  kart.update();
  expect([kart.shootTarget, kart.heldItem]).toEqual([null, null]);
  // A shot is fired even if there was no rival to aim at.
  expect(race.projectiles).toHaveLength(1);
});

// The kart behind loses a fifth of its speed: 125 becomes 100, or 100 becomes 80. At 99900 and 100
// the rival is ahead, just past the end of the track. At equal positions neither brakes.
test.each([
  { player: 50000, rival: 50500, speeds: [100, 100] },
  { player: 50000, rival: 49500, speeds: [125, 80] },
  { player: 99900, rival: 100, speeds: [100, 100] },
  { player: 100, rival: 99900, speeds: [125, 80] },
  { player: 50000, rival: 50000, speeds: [125, 100] },
])("at $player and $rival, the kart behind brakes", ({ player, rival, speeds }) => {
  const kart = start();
  kart.position.z = player;
  const other = placeRival(kart, rival - player);
  kart.onCollision(other);
  expect([kart.speed, other.speed]).toEqual(speeds);
  // The player brakes only once a second, even if the contact lasts.
  kart.onCollision(other);
  expect(kart.speed).toBe(speeds[0]);
});

test("a kart in the air flies over others without touching them", () => {
  const kart = start();
  const rival = placeRival(kart, 500);
  kart.onSwitchEvent(null, "jump", "3300-1");
  drive(kart, 10);
  kart.onCollision(rival);
  expect(kart.speed).toBe(TOP_SPEED);
  // Together with the first 10 steps this makes 43, by which time the jump is over.
  drive(kart, 33);
  rival.position.z = kart.position.z + 500;
  kart.onCollision(rival);
  expect(kart.speed).toBe(100);
});

test('with the booster "Shield", the player drives through rivals', () => {
  Booster.initBoosterList();
  // The boosters are shared by all tests, so they are switched off even if an expectation fails
  // before the end.
  onTestFinished(Booster.deactivateAll);
  const kart = start();
  const rival = placeRival(kart, 500);
  for (const booster of Booster.list) booster.active = booster.name === "Shield";
  kart.onCollision(rival);
  expect(kart.speed).toBe(TOP_SPEED);
  Booster.deactivateAll();
  // The same contact now brakes the kart, which shows that the booster alone prevented it before.
  kart.onCollision(rival);
  expect(kart.speed).toBe(100);
});

test("a rival that was hit can be driven through until it stops blinking", () => {
  const kart = start();
  const rival = placeRival(kart, 500);
  rival.onHit(1);
  kart.onCollision(rival);
  expect(kart.speed).toBe(TOP_SPEED);
  for (let step = 0; step < 61; step++) rival.update();
  // The rival has driven on during its updates while the player stood still, so it is put back
  // within reach.
  rival.position.z = kart.position.z + 500;
  kart.onCollision(rival);
  expect(kart.speed).toBe(100);
});

test("a takedown brings two coins", () => {
  const kart = start();
  kart.rewardTakedown();
  expect(race.coinsCollected).toBe(2);
});

test("an item that isn't ready can't be used", () => {
  const kart = start();
  give(kart, "dropable_1");
  kart.itemReady = false;
  // The update shows that time alone doesn't use or drop the item.
  kart.update();
  kart.actionPressed(TX4Action.SHOOT);
  expect([kart.heldItem?.key, race.hazards.length]).toEqual(["dropable_1", 0]);
  kart.itemReady = true;
  kart.actionPressed(TX4Action.SHOOT);
  expect([kart.heldItem, race.hazards.length]).toEqual([null, 1]);
});

test("the camera rolls in a bend", () => {
  const kart = start(-60);
  drive(kart, 100);
  expect(GameManager.camera.rotation).toBeCloseTo(3, 1);
});

test("a collision rocks the kart for a moment", () => {
  const kart = start();
  const springs = needBone(kart.figure.gameSkeleton, "springs");
  kart.onCollision(placeRival(kart, 500));
  drive(kart, 4);
  expect(Math.abs(springs.rotation)).toBeGreaterThan(5);
  drive(kart, 60);
  expect(Math.abs(springs.rotation)).toBeLessThan(0.1);
});

test.each(["left", "right"])("a kart that glided to the %s is upright soon after it lands", (side) => {
  const kart = start();
  const springs = needBone(kart.figure.gameSkeleton, "springs");
  kart.onSwitchEvent(null, "fly", "4700-1");
  hold(side);
  // The kart is still at height 0 before the first update, so the height can only be checked
  // afterwards.
  do kart.update();
  while (kart.height > 0);
  // A long glide to one side carries the kart far from the middle. It is put back, so that only
  // the landing affects its lean.
  kart.position.x = 0;
  hold("");
  const leans = Array.from({ length: 40 }, () => {
    kart.update();
    // The world rotation also contains the lean of the bones above this one, which its own
    // rotation would miss.
    return Math.abs(springs.getWorldRotationX());
  });
  expect(Math.max(...leans)).toBeLessThan(20);
  expect(Math.max(...leans.slice(12))).toBeLessThan(6);
});

test("a skidding kart leans to the side to which it is steered", () => {
  const kart = start();
  const springs = needBone(kart.figure.gameSkeleton, "springs");
  hold("left");
  // The fixture's animations end at once, so keep this one from ending.
  const endless = vi.spyOn(kart, "onAnimationComplete").mockReturnValue();
  kart.onExternalEvent(RACE_EVENT_SKID, kart);
  drive(kart, 5);
  // This is the sideways part of the bone's upward axis, so a negative value means that the top
  // leans left.
  expect(springs.b).toBeLessThan(-0.1);
  endless.mockRestore();
  // The end of the skid was swallowed by the mock, so it is reported by hand. Only then can the
  // kart straighten up.
  kart.onAnimationComplete();
  drive(kart, 60);
  expect(springs.b).toBeCloseTo(0, 2);
});
