import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../../gamemanager/skeletonFixture.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { BoosterFactory } from "../../boosters/BoosterFactory.ts";
import { useGadget } from "../../boosters/gadgets.ts";
import { startTestFlight, stepFlight } from "../../playerFixture.ts";
import { PlayerInventory } from "../../profile/PlayerInventory.ts";
import { BulletSpawner } from "../../spawners/BulletSpawner.ts";
import type { Player } from "../Player.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import { PlayerRide } from "./PlayerRide.ts";
import { rideKinds } from "./rideKinds.ts";
import { tapRide } from "./tapRide.ts";

let plane: Player;
let ride: PlayerRide;

const getPlayer = () => PlayerQuery.current?.getMainPlayer() ?? null;

function hold(steps: number, ...actions: TX4Action[]): void {
  for (const action of actions) getPlayer()?.actionPressed(action);
  stepFlight(steps);
  for (const action of actions) getPlayer()?.actionReleased(action);
}

/** The sea ends a little above and to the right of the plane; islands lie on its left and below it. */
const SHORE = { x: 840, y: 380 };
const WATERS = [
  { type: "OPENSEA", name: "sea", position: "(0,0,0)", bounds: `(0,${SHORE.y},${SHORE.x},900)` },
  { type: "ISLAND", name: "island", position: "(340,450,0)", bounds: "(-100,-100,100,100)" },
  { type: "ISLAND", name: "island", position: "(640,700,0)", bounds: "(-100,-100,100,100)" },
];

const showFrom = (top: number) => CameraController.cameraRect.setBounds(0, top, 1280, 720);

/** Puts a ride of this kind below the plane. */
function park(kind: keyof typeof rideKinds, x = plane.position.x, y = plane.position.y): PlayerRide {
  const ride = new PlayerRide(rideKinds[kind]);
  ride.setPosition([x, y]);
  plane.setPosition([x, y]);
  PolygonMap.currentMap?.addEntity(ride);
  return ride;
}

beforeEach(() => {
  const seconds = Object.fromEntries(Object.values(rideKinds.helicopter.moves).map((name) => [name, 0.3]));
  const figure = makeSkeletonData(
    { boundingbox: boxAt(-60, -40, 60, 40) },
    { ...seconds, stand: 1, shoot: 1 },
  );
  vi.spyOn(SharedAssets, "getSkeleton").mockImplementation(() => makeResources(figure));
  plane = startTestFlight("playerType=air;", ...WATERS);
  plane.hp = 7;
  ride = park("helicopter");
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a player who holds UP over a ride drives it, and comes out as he was", () => {
  stepFlight(5);
  expect(getPlayer()?.typeId).toBe(plane.typeId);
  const { x } = ride.position;
  hold(3, TX4Action.UP);
  expect(getPlayer()?.typeId).toBe(ride.typeId);
  hold(20, TX4Action.RIGHT);
  expect(ride.position.x).toBeGreaterThan(x + 50);
  stepFlight(30);
  hold(2, TX4Action.DOWN, TX4Action.JUMP);
  stepFlight(30);
  // In the same plane: its guns hang from its bones.
  expect([getPlayer() === plane, plane.hp, plane.movementType]).toEqual([true, 7, "air"]);
  expect([ride.isWaiting, ride.shouldRemove()]).toEqual([true, false]);
});

test("a tap on a ride that waits sends the plane there and in, unless it is steered; another one lets it out", () => {
  showFrom(0);
  plane.setPosition([200, 600]);
  const { x, y } = ride.position;
  tapRide(x + 80, y);
  stepFlight(10);
  hold(1, TX4Action.LEFT);
  stepFlight(60);
  expect(getPlayer()).toBe(plane);
  // Beside it is nothing to fly to.
  tapRide(x + 200, y);
  stepFlight(60);
  expect(getPlayer()).toBe(plane);
  tapRide(x, y);
  stepFlight(60);
  expect([getPlayer()?.typeId, ride.isInCommand()]).toEqual([ride.typeId, true]);
  tapRide(ride.position.x, ride.position.y);
  stepFlight(60);
  expect([getPlayer()?.typeId, ride.isWaiting]).toEqual([plane.typeId, true]);
});

test("of two rides below him, the nearer one takes him in", () => {
  for (const side of [-50, 60]) {
    const other = new PlayerRide(rideKinds.helicopter);
    other.setPosition([plane.position.x + side, plane.position.y]);
    PolygonMap.currentMap?.addEntity(other);
  }
  hold(3, TX4Action.UP);
  expect(getPlayer()).toBe(ride);
});

test("who is shot down as he gets in falls all the same", () => {
  plane.actionPressed(TX4Action.UP);
  stepFlight();
  plane.takeDamage(plane, 100);
  stepFlight(2);
  expect([getPlayer() === plane, plane.isDying()]).toEqual([true, true]);
});

test("what is held when he gets in or out goes on", () => {
  plane.actionPressed(TX4Action.UP);
  plane.actionPressed(TX4Action.LEFT);
  stepFlight(3);
  const { x } = ride.position;
  stepFlight(20);
  expect([getPlayer()?.typeId, ride.position.x < x - 50]).toEqual([ride.typeId, true]);
  ride.getOut();
  stepFlight(30);
  expect(getPlayer()?.held).toEqual(new Set([TX4Action.UP, TX4Action.LEFT]));
  expect(ride.held.size).toBe(0);
});

test("while he drives, gadgets obey him, and the guns of his plane rest, whatever stood in for them before", () => {
  vi.spyOn(SharedAssets, "loadLaserAnimations").mockReturnValue();
  const record = new EntityMapInfo();
  record.position.setPoint(plane.position);
  record.attributes.put("playerBullets", "true");
  const gun = new BulletSpawner(record);
  const volley = vi.spyOn(gun, "spawnVolley").mockReturnValue();
  plane.addChild(gun);
  PolygonMap.currentMap?.addEntity(gun);

  const laser = BoosterFactory.createBooster("laser");
  hold(3, TX4Action.UP);
  stepFlight(30);
  PlayerInventory.addGadget("airstrike", 1);
  expect(useGadget("airstrike")).toBe(true);
  stepFlight(620);
  expect([getPlayer(), laser?.shouldRemove()]).toEqual([ride, true]);
  expect(volley).not.toHaveBeenCalled();
  ride.getOut();
  stepFlight(30);
  expect(volley).toHaveBeenCalled();
  // The same without a ride.
  volley.mockClear();
  BoosterFactory.createBooster("laser");
  stepFlight(590);
  expect(volley).not.toHaveBeenCalled();
  stepFlight(20);
  expect(volley).toHaveBeenCalled();
});

test("an empty ride waits for ten seconds, and then makes room", () => {
  const { y } = ride.position;
  stepFlight(590);
  expect([ride.position.y, ride.isWaiting]).toEqual([y, true]);
  stepFlight(400);
  expect(ride.shouldRemove()).toBe(true);
});

test("nothing harms an empty ride; one that is shot down burns, bursts and is gone", () => {
  ride.takeDamage(ride, 2000);
  expect(ride.hp).toBe(ride.maxHp);
  hold(3, TX4Action.UP);
  stepFlight(30);
  ride.takeDamage(ride, 2000);
  expect(ride.isDying()).toBe(true);
  // The driver has time to get out.
  hold(2, TX4Action.DOWN, TX4Action.JUMP);
  stepFlight(60);
  expect(getPlayer()?.typeId).toBe(100);
  expect(ride.shouldRemove()).toBe(true);
});

test.each([
  { kind: "whale", x: 640, way: TX4Action.RIGHT, from: 800, to: SHORE.x },
  { kind: "whale", x: 640, way: TX4Action.LEFT, from: 430, to: 470 },
  { kind: "corkTank", x: 1000, way: TX4Action.LEFT, from: SHORE.x, to: 880 },
  { kind: "helicopter", x: 1000, way: TX4Action.LEFT, from: 0, to: 400 },
] as const)(
  "a $kind that goes $way from $x comes no further than its element",
  ({ kind, x, way, from, to }) => {
    ride.setRemove(true);
    const machine = park(kind, x);
    hold(3, TX4Action.UP);
    stepFlight(30);
    hold(80, way);
    const held = machine.position.x;
    expect([getPlayer() === machine, held >= from, held <= to]).toEqual([true, true, true]);
    // It turns back at once.
    hold(12, way === TX4Action.LEFT ? TX4Action.RIGHT : TX4Action.LEFT);
    expect(Math.abs(machine.position.x - held)).toBeGreaterThan(20);
  },
);

test.each([
  { kind: "whale", y: 400, action: TX4Action.UP },
  { kind: "whale", y: 400, action: TX4Action.SHOOT },
  { kind: "eggWalker", y: 640, action: TX4Action.DOWN },
  { kind: "eggWalker", y: 640, action: TX4Action.SHOOT },
] as const)(
  "where the element of a $kind ends, the screen goes on with the plane, also while $action is held",
  ({ kind, y, action }) => {
    ride.setRemove(true);
    const machine = park(kind, 640, y);
    showFrom(y - 600);
    hold(3, TX4Action.UP);
    stepFlight(30);
    expect(getPlayer()?.typeId).toBe(machine.typeId);
    machine.flyUpwardVelocity = -2;
    machine.actionPressed(action);
    for (let top = y - 600; top > -500 && getPlayer() === machine; top -= 2) {
      showFrom(top);
      stepFlight();
    }
    expect([getPlayer()?.typeId, machine.isWaiting]).toEqual([100, true]);
  },
);

test("a shot in the moment of getting out keeps nobody inside", () => {
  ride.setRemove(true);
  const tank = park("corkTank", 640, 610);
  showFrom(0);
  hold(3, TX4Action.UP);
  stepFlight(30);
  expect(getPlayer()?.typeId).toBe(tank.typeId);
  tank.flyUpwardVelocity = -2;
  showFrom(-300);
  hold(60, TX4Action.SHOOT);
  expect([getPlayer() === plane, tank.isWaiting]).toEqual([true, true]);
});

test("who fires and evades downwards stays in his ride; DOWN held, the trigger lets him out", () => {
  hold(3, TX4Action.UP);
  stepFlight(30);
  hold(60, TX4Action.JUMP, TX4Action.DOWN);
  expect(getPlayer()?.typeId).toBe(ride.typeId);
  hold(60, TX4Action.DOWN, TX4Action.JUMP);
  expect(getPlayer()?.typeId).toBe(plane.typeId);
});

test.each(Object.keys(rideKinds) as (keyof typeof rideKinds)[])(
  "a %s never leaves the picture, whatever happens to it, and its driver neither",
  (kind) => {
    ride.setRemove(true);
    // Land lies above and around the sea, an island in it.
    const machine = park(kind, 640, 640 - (rideKinds[kind].element === "sea" ? 130 : 0));
    let top = 100;
    let room = 1280;
    let roomBelow = 1280;
    const fly = (steps: number) => {
      for (let step = 0; step < steps; step++) {
        top -= 2;
        showFrom(top);
        stepFlight();
        const { x, y } = getPlayer()?.position ?? machine.position;
        room = Math.min(room, x, 1280 - x, y - top);
        roomBelow = Math.min(roomBelow, top + 720 - y);
      }
    };
    showFrom(top);
    hold(3, TX4Action.UP);
    fly(30);
    expect(getPlayer()?.typeId).toBe(machine.typeId);
    machine.flyUpwardVelocity = plane.flyUpwardVelocity = -2;
    const { LEFT, UP, RIGHT, DOWN } = TX4Action;
    for (const way of [LEFT, UP, RIGHT, DOWN]) {
      getPlayer()?.actionPressed(way);
      fly(20);
      getPlayer()?.takeDamage(plane, 1);
      fly(50);
      getPlayer()?.releaseAllActions();
      // As a quick finger does.
      getPlayer()?.targetPoint.setXY(way === LEFT ? 9000 : -9000, way === UP ? 9000 : -9000);
      fly(40);
    }
    expect(room).toBeGreaterThan(57);
    // A shore may hold a ride back until its driver gets out.
    expect(roomBelow).toBeGreaterThan(0);
  },
);
