/*
 * Plays short scenes on land maps to check how rides meet ground, walls, ceilings and abysses, how
 * they are boarded and left, and where their guns aim. Each scene builds its land from polygons,
 * starts a flight over it, puts a ride at a chosen place and then steps the game with keys held.
 * The expected places follow from the body of 120 x 80: a ride's middle is 40 above what it stands
 * on and 60 from a wall that it touches. As y grows downward, a smaller y is higher.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { Environment } from "../../../gamemanager/map/Environment.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { AssetStore } from "../../../platform/files/AssetStore.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { Skeleton } from "../../../skeletal/Skeleton.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { bouncyBallBullets } from "../../bullets/enemybullets/BouncyBallBullet.ts";
import { playerCustomBullets } from "../../bullets/playerbullets/PlayerCustomBullet.ts";
import { playerTankMachineGunBullets } from "../../bullets/playerbullets/straightShots.ts";
import { HoverBoard } from "../../mapobjects/HoverBoard.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import type { Player } from "../Player.ts";
import { getPlayer, hold, startTestFlight, stepFlight } from "../playerFixture.ts";
import { createRide } from "./createRide.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideName } from "./rideNames.ts";

const { LEFT, RIGHT, UP, DOWN, JUMP, SHOOT } = TX4Action;
const FLOOR = 700;

/**
 * Kept apart from getPlayer(), which returns the ride while the pilot drives one.
 */
let plane: Player;

/**
 * Returns a record of ground with this surface, from left to right. With another name, it is a wall, or ground that
 * kills.
 */
function land(corners: readonly (readonly [x: number, y: number])[], name = "polyCollider", bottom = 900) {
  const [first = [0, 0], last = [0, 0]] = [corners[0], corners.at(-1)];
  // Two corners at the bottom close the shape: floor(0, 900) becomes (0,700), (900,700),
  // (900,900), (0,900). The edges join each corner to the next, and the remainder leads the last
  // one back to corner 0.
  const outline = [...corners, [last[0], bottom], [first[0], bottom]] as const;
  const tops = corners.map(([, y]) => y);
  return {
    type: "COLLIDER",
    name,
    position: "(0,0,0)",
    bounds: `(${first[0]},${Math.min(...tops)},${last[0]},${bottom})`,
    vertices: outline.map(([x, y]) => `(${x},${y},0)`).join(),
    edges: outline.map((_, index) => `(${index},${(index + 1) % outline.length})`).join(),
  };
}

const floor = (left: number, right: number, y = FLOOR) =>
  land([
    [left, y],
    [right, y],
  ]);

function start(...ground: Record<string, string>[]): void {
  plane = startTestFlight("flyUpwardVelocity=0;", ...ground);
  // This has to follow startTestFlight, which loads the map and sets up the camera. The fixed
  // screen of 1280 x 720 gives the tests known borders.
  if (PolygonMap.currentMap) PolygonMap.currentMap.environment = Environment.LAND;
  CameraController.cameraRect.setBounds(0, 0, 1280, 720);
}

/** Puts a ride where the plane is, and lets the pilot board it. Its body is 120 x 80. */
function board(kind: RideName): PlayerRide {
  const ride = createRide(kind, new EntityMapInfo());
  ride.setPosition([plane.position.x, plane.position.y]);
  PolygonMap.currentMap?.addEntity(ride);
  // The ride gets one step in the map before UP is held. The sixty steps without keys at the end
  // give the ride time to settle on the ground below.
  stepFlight();
  hold(3, UP);
  stepFlight(60);
  return ride;
}

beforeEach(() => {
  const figure = makeSkeletonData({ boundingbox: boxAt(-60, -40, 60, 40) }, { stand: 1, shoot: 1 });
  vi.spyOn(SharedAssets, "getSkeleton").mockImplementation(() => makeResources(figure));
  // addLives takes a difference, so this brings any count to 2: from 0 it adds 2, from 3 it takes
  // 1.
  PlayerProfile.addLives(2 - PlayerProfile.lives);
});
// Spies and static state outlive a test, so both are cleared before the next one.
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a tank lands, leans with the ground, reverses without turning and stops at a wall", () => {
  start(
    floor(0, 900),
    land([
      [900, FLOOR],
      [1200, FLOOR - 80],
    ]),
    floor(0, 300, 400),
  );
  const tank = board("corkTank");
  expect(tank.position.y).toBe(FLOOR - 40);
  hold(60, RIGHT);
  // The slope rises 80 over 300, which is an angle of about 15 degrees; it is negative because the
  // front points up.
  expect([Math.round(tank.rotation), tank.position.y < FLOOR - 60]).toEqual([-15, true]);
  hold(60, LEFT);
  const backward = PlatformService.getAnimID("T1_runBackward");
  expect([tank.currentAnimation, tank.facing]).toEqual([backward, 1]);
  hold(60, LEFT);
  // The block on the left ends at x = 300, and half the tank's width is 60, so it stops at 360.
  expect(Math.abs(tank.position.x - 360)).toBeLessThan(2);
});

/**
 * The underside is what matters here: "bottom" is the height at which the ceiling meets a ride's
 * head.
 */
const ceiling = (bottom: number, name?: string) =>
  land(
    [
      [0, 500],
      [1200, 500],
    ],
    name,
    bottom,
  );

// A ride that stands on the floor has its middle at 660 and its head at 620. A ceiling at 630
// therefore pushes the tank down by 10, and one at 650 pushes the walker down by 30, while the
// walker ignores an overlap of only 10.
test.each([
  { kind: "corkTank", above: ceiling(630), sinks: 10 },
  { kind: "eggWalker", above: ceiling(630), sinks: 0 },
  { kind: "eggWalker", above: ceiling(650), sinks: 30 },
] as const)("a ceiling presses a $kind down by $sinks", ({ kind, above, sinks }) => {
  start(floor(0, 1200), above);
  const ride = createRide(kind);
  // Nobody drives this ride. It starts 5 above its standing height, with its head already inside
  // the ceiling.
  ride.setPosition([300, 655]);
  PolygonMap.currentMap?.addEntity(ride);
  stepFlight(20);
  expect(Math.abs(ride.position.y - (FLOOR - 40 + sinks))).toBeLessThan(2);
});

test("a wall behind a helicopter pushes it out, even if it flies away from the wall", () => {
  start(floor(0, 300, 0));
  plane.setPosition([420, 300]);
  const ride = board("helicopter");
  // The left side is now at 270, which is 30 inside the wall that ends at 300. Looking left,
  // checkWall finds that edge and puts the middle at 300 + 60 = 360, although the ride is flying
  // right.
  ride.position.x = 330;
  hold(1, RIGHT);
  expect(ride.position.x).toBeGreaterThanOrEqual(360);
});

test("a tank falls over an edge and slides down where it is too steep", () => {
  start(
    floor(0, 800, 300),
    land([
      [800, 400],
      [900, 800],
    ]),
    floor(900, 1200, 800),
  );
  plane.setPosition([640, 200]);
  const tank = board("corkTank");
  // The upper floor ends at x = 800. Past 815 the middle is over the steep slope, and the tank
  // gets no more input.
  while (tank.position.x < 815) hold(1, RIGHT);
  const heights = [0, 1, 2].map(() => {
    stepFlight(25);
    return Math.round(tank.position.y);
  });
  // On the upper floor the middle was at 260, so more than 300 means that the tank has dropped. It
  // ends on the lower floor at 800 - 40 = 760, and an x above 880 shows that the slope carried it
  // sideways.
  expect(heights[0]).toBeGreaterThan(300);
  expect(heights[2]).toBe(760);
  expect(tank.position.x).toBeGreaterThan(880);
});

test.each([
  { lives: 2, left: 1, isDying: false },
  { lives: 0, left: 0, isDying: true },
])("an abyss takes a tank and one of $lives lives", ({ lives, left, isDying }) => {
  start(
    land(
      [
        [0, FLOOR],
        [1200, FLOOR],
      ],
      "deathCollider",
    ),
  );
  // The count is set after the common setup, which leaves 2 lives.
  PlayerProfile.addLives(lives - PlayerProfile.lives);
  const tank = createRide("corkTank");
  tank.setPosition([plane.position.x, plane.position.y]);
  PolygonMap.currentMap?.addEntity(tank);
  stepFlight();
  hold(40, UP);
  expect(getPlayer() === plane).toBe(true);
  // The tank is gone in both cases. With lives left, one is taken and the pilot flies on; with
  // none, the count stays at 0 and the pilot dies as well.
  expect([PolygonMap.currentMap?.entities.has(tank), PlayerProfile.lives, plane.isDying()]).toEqual([
    false,
    left,
    isDying,
  ]);
});

// The tank stands on the floor, while the helicopter stops another 10 above it, the distance that
// aircraft keep from the ground. Null means that the ride keeps the height at which it was left.
test.each([
  ["corkTank", FLOOR - 40],
  ["helicopter", FLOOR - 50],
  ["whale", null],
] as const)("an empty %s in the air comes down to %s and waits", (kind, height) => {
  start(floor(0, 1200));
  const ride = board(kind);
  const { y } = ride.position;
  ride.getOut();
  // An empty aircraft sinks under very weak gravity, so it needs many steps to come down.
  stepFlight(700);
  expect(Math.abs(ride.position.y - (height ?? y))).toBeLessThan(2);
  expect([ride.occupied, ride.shouldRemove()]).toEqual([false, false]);
});

test.each(["plane", "helicopter", "whale"] as const)("rising ground lifts a %s that flies low", (kind) => {
  start(
    floor(0, 700),
    land([
      [700, FLOOR],
      [1300, FLOOR - 150],
    ]),
  );
  if (kind !== "plane") board(kind);
  hold(60, DOWN);
  hold(50, RIGHT);
  const { x = 0, y = 0 } = getPlayer()?.position ?? {};
  // The ground rises by 1 for every 4 units after x = 700, so at x = 900 it is at 650. The lower
  // side is 40 below the middle; testing 39 allows one unit of overlap.
  expect([x > 900, y + 39 < FLOOR - (x - 700) / 4]).toEqual([true, true]);
});

test("a ride that is driven doesn't leave the screen", () => {
  start();
  const ride = board("helicopter");
  hold(200, RIGHT, UP);
  const { left, right, top } = ride.edges;
  // Ten units of tolerance are allowed around the screen of 1280 x 720. The lower limits, such as
  // left > 1000, prove that the ride did reach the border.
  expect([left > 1000, right <= 1290, top >= -10]).toEqual([true, true, true]);
  hold(200, DOWN);
  expect([ride.top > 600, ride.bottom <= 730]).toEqual([true, true]);
});

test("a lost helicopter falls even while gravity is off", () => {
  start();
  const ride = board("helicopter");
  ride.onSwitchEvent(null, "antiGravity", 1);
  const { y } = ride.position;
  // The fall of a wreck turns gravity on again, which overrides the switch above.
  ride.die(null, 1, true, true);
  stepFlight();
  expect(ride.position.y).toBeGreaterThan(y);
});

// Angles run counterclockwise from the right, so 90 is up. When opposite keys are held, RIGHT wins
// over LEFT and DOWN over UP.
test.each([
  [[RIGHT], 0],
  [[RIGHT, LEFT, UP], 40],
  [[LEFT, DOWN], 215],
  [[UP], 90],
  [[UP, DOWN], 270],
] as const)("with %s held, the gun on top aims at %d degrees", (held, angle) => {
  start(floor(0, 1200));
  // Whatever bone is asked for, the first one is returned, so the guns find a muzzle on the plain
  // test figure.
  vi.spyOn(Skeleton.prototype, "findBone").mockImplementation(function (this: Skeleton) {
    return this.bones[0] ?? null;
  });
  const fire = vi.spyOn(playerTankMachineGunBullets, "generateBullet").mockReturnValue(null);
  const tank = board("corkTank");
  // The gun gets forty steps to turn. The direction keys are released again before the shot, so it
  // must keep its aim.
  hold(40, ...held);
  hold(1, SHOOT);
  tank.animationEvent({ int: 100 } as Parameters<PlayerRide["animationEvent"]>[0]);
  const { velocityX = 0, velocityY = 0 } = fire.mock.lastCall?.[0] ?? {};
  const aimed = (Math.atan2(-velocityY, velocityX) * 180) / Math.PI;
  // atan2 returns -180 to 180 degrees; adding a full turn makes -145 into 215.
  expect(Math.round((aimed + 360) % 360)).toBe(angle);
});

test("one trigger fires the main gun and the other the gun on top; a finger fires both", () => {
  start(floor(0, 1200));
  vi.spyOn(Skeleton.prototype, "findBone").mockImplementation(function (this: Skeleton) {
    return this.bones[0] ?? null;
  });
  const fire = vi.spyOn(playerCustomBullets, "generateBullet").mockReturnValue(null);
  const tank = board("corkTank");
  // Clearing the calls after counting makes each count cover just the steps since the last one.
  const countShots = () => {
    const { length } = fire.mock.calls;
    fire.mockClear();
    return length;
  };
  hold(60, SHOOT);
  expect(countShots()).toBe(0);
  hold(60, JUMP);
  expect(countShots()).toBe(2);
  // This stands for a finger on the screen, which holds the trigger without a key.
  tank.holdTrigger(true);
  stepFlight(60);
  tank.holdTrigger(false);
  expect(countShots()).toBe(2);
  stepFlight(60);
  expect(countShots()).toBe(0);
});

test("a snail tank's balls leap along the land", () => {
  start(floor(0, 1200));
  vi.spyOn(Skeleton.prototype, "findBone").mockImplementation(function (this: Skeleton, name) {
    return (name === "muzzle" && this.bones[0]) || null;
  });
  // Unlike in the tests above, the bullets are real here, so their pool and settings must be
  // stored before the first shot.
  AssetStore.put("Configs/GameObjects/Bullets/BulletPool.csv", "bouncyBallBulletPool;2");
  const settings = "speed;3\ngravity;0.5\nmaxDownwardVelocity;15";
  AssetStore.put("Configs/GameObjects/Bullets/EnemyBullets/BulletBouncyBall.csv", settings);
  const fire = vi.spyOn(bouncyBallBullets, "generateBullet");
  board("snailTank");
  hold(2, JUMP);
  const ball = fire.mock.results[0]?.value;
  const heights = Array.from({ length: 60 }, () => {
    stepFlight();
    return FLOOR - (ball?.position.y ?? FLOOR);
  });
  // The ball first drops to the ground.
  expect([Math.min(...heights) < 20, (heights.at(-1) ?? 0) > 200]).toEqual([true, true]);
  expect(ball?.velocity.x).toBe(9);
});

test("on land, DOWN and the trigger let the driver out in any order", () => {
  start(floor(0, 1200));
  const tank = board("corkTank");
  // Pressed directly and not through hold, so the trigger stays down while DOWN joins it later.
  // Alone, it must not let the driver out.
  tank.actionPressed(JUMP);
  stepFlight(30);
  expect(getPlayer()).toBe(tank);
  hold(60, DOWN);
  expect(getPlayer()).toBe(plane);
});

test("a board carries and follows a player who lands on it, until he boards a ride", () => {
  start(floor(0, 1200));
  const record = new EntityMapInfo();
  record.position.setXY(plane.position.x, FLOOR - 10);
  const hoverBoard = new HoverBoard(record);
  PolygonMap.currentMap?.addEntity(hoverBoard);
  hold(40, DOWN);
  const { y } = plane.position;
  // Standing on the floor, the plane would be at 660. It stays higher although its target point is
  // lower, so the board is holding it up.
  expect([y < FLOOR - 40, plane.targetPoint.y > y]).toEqual([true, true]);
  hold(10, RIGHT);
  // One more step without keys lets the board catch up with the plane.
  stepFlight();
  expect(hoverBoard.position.x).toBe(plane.position.x);
  hold(20, UP);
  expect(plane.position.y).toBeLessThan(y - 50);
  const { x } = plane.position;
  board("whale");
  hold(30, LEFT);
  // The whale has flown left, but the board is still where the pilot left it.
  expect(Math.round(hoverBoard.position.x)).toBe(Math.round(x));
});
