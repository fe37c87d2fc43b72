import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../../gamemanager/skeletonFixture.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { startTestFlight, stepFlight } from "../../playerFixture.ts";
import type { Player } from "../Player.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import { PlayerRide } from "./PlayerRide.ts";
import { rideKinds } from "./rideKinds.ts";

let plane: Player;
let ride: PlayerRide;

const getPlayer = () => PlayerQuery.current?.getMainPlayer() ?? null;

function hold(steps: number, ...actions: TX4Action[]): void {
  for (const action of actions) getPlayer()?.actionPressed(action);
  stepFlight(steps);
  for (const action of actions) getPlayer()?.actionReleased(action);
}

beforeEach(() => {
  const seconds = Object.fromEntries(Object.values(rideKinds.helicopter.moves).map((name) => [name, 0.3]));
  const figure = makeSkeletonData(
    { boundingbox: boxAt(-60, -40, 60, 40) },
    { ...seconds, stand: 1, shoot: 1 },
  );
  vi.spyOn(SharedAssets, "getSkeleton").mockImplementation(() => makeResources(figure));
  plane = startTestFlight("playerType=air;");
  plane.hp = 7;
  ride = new PlayerRide(rideKinds.helicopter);
  ride.setPosition([plane.position.x, plane.position.y]);
  PolygonMap.currentMap?.addEntity(ride);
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
  const driver = getPlayer();
  expect([driver?.typeId, driver?.hp, driver?.movementType]).toEqual([100, 7, "air"]);
  expect([ride.isWaiting, ride.shouldRemove()]).toEqual([true, false]);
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
