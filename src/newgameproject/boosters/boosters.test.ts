/*
 * Runs boosters and gadgets in a simulated flight and checks how long they last and how often they
 * hit. Each test starts from a new player, steps the flight by a fixed number of steps and then
 * compares points, recorded hits or removal flags. Several tests start the same booster twice,
 * because the objects are reused and must not carry anything over.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { Target } from "../bullets/shotFixture.ts";
import { flight } from "../flight/flight.ts";
import type { Player } from "../player/Player.ts";
import { startTestFlight, stepFlight } from "../player/playerFixture.ts";
import { PlayerInventory } from "../profile/PlayerInventory.ts";
import { AirStrikePlane } from "./AirStrikePlane.ts";
import { BoosterFactory } from "./BoosterFactory.ts";
import { useGadget } from "./gadgets.ts";

/**
 * The flight makes 60 steps per second, so ten seconds are 600 steps, and one more takes it past
 * the end.
 */
const TEN_SECONDS = 601;
let player: Player;

beforeEach(() => {
  // Without a skeleton, show() returns early and the boosters run with no animation.
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(null);
  player = startTestFlight();
  player.flyUpwardVelocity = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a shield protects from hits for ten seconds", () => {
  const shield = BoosterFactory.createBooster("shield");
  stepFlight(TEN_SECONDS - 1);
  player.takeDamage(player, 3);
  expect([player.hp, shield?.shouldRemove()]).toEqual([10, false]);
  stepFlight(2);
  player.takeDamage(player, 3);
  expect([player.hp, shield?.shouldRemove()]).toEqual([7, true]);
});

test("a magnet draws coins to where the player is now", () => {
  BoosterFactory.createBooster("magnet");
  // The player moves after the magnet has started, so the magnet has to follow for the result to
  // be right.
  player.setPosition([700, 400]);
  stepFlight(2);
  const coin = new Point(500, 400);
  flight.magnet?.pull(coin);
  // The coin covers 0.05 of the 200 to the player, which is 10. Its y already matches and stays.
  expect([coin.x, coin.y]).toEqual([510, 400]);
});

test("an air strike hits every enemy on the screen once", () => {
  const { cameraRect } = CameraController;
  const targets = [-400, 0, 400].map(
    (x) => new Target(cameraRect.getCenterX() + x, cameraRect.getCenterY(), "enemyLayer", 120),
  );
  for (const target of targets) PolygonMap.currentMap?.addEntity(target);
  const strike = BoosterFactory.createBooster("airstrike");
  stepFlight(200);
  // A target keeps 70 of its 120 points after one hit, so a second hit would be possible and would
  // show up as another 50.
  expect(targets.map(({ hits }) => hits)).toEqual([[50], [50], [50]]);
  expect(strike?.shouldRemove()).toBe(true);
});

test("a laser burns for ten seconds each time", () => {
  vi.spyOn(SharedAssets, "loadLaserAnimations").mockReturnValue();
  const { x, y } = player.position;
  // The target stands straight above the player, in the beam's path, with enough points to outlast
  // both burns.
  const target = new Target(x, y - 300, "enemyLayer", 9999);
  PolygonMap.currentMap?.addEntity(target);
  const burn = () => {
    target.hits.length = 0;
    BoosterFactory.createBooster("laser");
    stepFlight(TEN_SECONDS + 5);
    return target.hits.length;
  };
  const first = burn();
  expect(first).toBeGreaterThan(500);
  // An equal count shows that the second run gets its full time again.
  expect(burn()).toBe(first);
});

test("a pelican and its bombs hurt each enemy once per flight", () => {
  const figure = makeSkeletonData({ boundingbox: boxAt(-60, -60, 60, 60) }, { fly: 1, airStrikeLand: 1 });
  vi.spyOn(SharedAssets, "getSkeleton").mockImplementation(() => makeResources(figure));
  const { cameraRect } = CameraController;
  const targets = [100, 400, 700, 1000].map(
    (x) => new Target(cameraRect.left + x, cameraRect.top + 60, "enemyLayer", 320),
  );
  for (const target of targets) PolygonMap.currentMap?.addEntity(target);
  const plane = new AirStrikePlane();
  // The same plane flies twice, so the count must go from 1 to 2. Hits remembered from the first
  // flight would leave it at 1.
  for (const turn of [1, 2]) {
    plane.begin();
    PolygonMap.currentMap?.addEntity(plane);
    stepFlight(250);
    expect(plane.shouldRemove()).toBe(true);
    expect(targets.map(({ hits }) => hits.length)).toEqual([turn, turn, turn, turn]);
  }
});

test("a rush slows the world for five seconds, and can't be started twice", () => {
  // Adding the difference gives exactly 2, whatever the profile held before: from 5 it adds -3.
  PlayerInventory.addGadget("adrenaline", 2 - PlayerInventory.getGadgetCount("adrenaline"));
  const use = () => [useGadget("adrenaline"), PlayerInventory.getGadgetCount("adrenaline")];
  const play = (count: number) => {
    for (let done = 0; done < count; done++) {
      TimeScales.updateTimeScaleEasing();
      stepFlight(1);
    }
  };
  expect(use()).toEqual([true, 1]);
  play(30);
  expect([TimeScales.playerTimeScale, TimeScales.worldTimeScale]).toEqual([1, 0.5]);
  // A refused start must not use up a gadget, so the count stays at 1.
  expect(use()).toEqual([false, 1]);
  play(300);
  expect(TimeScales.worldTimeScale).toBe(1);
  expect(use()).toEqual([true, 0]);
  play(330);
  // The second rush is over by now, so this refusal comes from the empty stock and not from a
  // running booster.
  expect(use()).toEqual([false, 0]);
});
