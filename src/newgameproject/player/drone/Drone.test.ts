/*
 * Checks the life of a drone through a test flight: giving, refilling, following, pausing for a
 * scene, falling apart and being used again. The heavy drone stands for all kinds, on a made-up
 * skeleton with short animations. The import of `droneKinds.ts` is needed for its effect alone, as
 * it installs the functions that make drones.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import type { Player } from "../Player.ts";
import { DroneKind } from "../PlayerDrones.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import { startTestFlight, stepFlight } from "../playerFixture.ts";
import "./droneKinds.ts";

let player: Player;

beforeEach(() => {
  const seconds = { heavyDroneFly: 0.2, heavyDroneShoot: 0.2, destroyed: 0.2 };
  const figure = makeSkeletonData({ boundingbox: boxAt(-30, -30, 30, 30) }, seconds);
  // Whatever figure is asked for, the drone gets this one, so no asset has to load. The animation
  // names have to match those in the traits of the heavy drone.
  vi.spyOn(SharedAssets, "getSkeleton").mockImplementation(() => makeResources(figure));
  player = startTestFlight();
  player.flyUpwardVelocity = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a second drone of a kind only refills the first one", () => {
  player.drones.give(DroneKind.HEAVY);
  const [drone] = player.drones.list;
  if (drone) drone.ammo = 1;
  player.drones.give(DroneKind.HEAVY);
  expect(player.drones.list).toEqual([drone]);
  expect(drone?.ammo).toBe(drone?.maxAmmo);
});

test("a drone follows its player off the map, and leaves when it is empty", () => {
  player.drones.give(DroneKind.HEAVY);
  const [drone] = player.drones.list;
  player.clampToCameraX = false;
  player.setPosition([-300, 450]);
  stepFlight(60);
  expect(drone?.shouldRemove()).toBe(false);
  expect(drone?.position.x).toBeLessThan(-300);
  // An empty drone starts its "destroyed" animation in its next update and leaves the player's
  // list when that ends, so the steps must outlast its 0.2 seconds.
  if (drone) drone.ammo = 0;
  stepFlight(20);
  expect([drone?.shouldRemove(), player.drones.list.length]).toEqual([true, 0]);
});

test("a drone doesn't shoot while a scene plays", () => {
  player.drones.give(DroneKind.HEAVY);
  const [drone] = player.drones.list;
  // With 999 loops, the shooting animation can't run out within the 60 steps. A return to flying
  // therefore comes from the suspension.
  drone?.animation?.setAnimation(PlatformService.getAnimID("heavyDroneShoot"), true, 999);
  PlayerQuery.current?.suspendPlayersForCinematic();
  stepFlight(60);
  expect(PlatformService.getAnimName(drone?.animation?.currentAnimation ?? 0)).toBe("heavyDroneFly");
});

test("a drone that has fallen apart comes back as good as new", () => {
  player.drones.give(DroneKind.HEAVY);
  const [drone] = player.drones.list;
  if (!drone) throw new Error("There is no drone.");
  const getState = () => [drone.ammo, drone.maxAmmo, drone.animation?.currentAnimation];
  const fresh = getState();
  // Differs from the drone's own capacity, so the comparison below fails if `begin` restores only
  // `ammo`.
  drone.maxAmmo = 150;
  drone.ammo = 0;
  stepFlight(20);
  expect(drone.shouldRemove()).toBe(true);
  player.drones.give(DroneKind.HEAVY);
  expect(player.drones.list).toEqual([drone]);
  expect(getState()).toEqual(fresh);
  // More steps show that nothing of the first end is left over, such as the removal mark or the
  // "destroyed" animation.
  stepFlight(60);
  expect([drone.shouldRemove(), PolygonMap.currentMap?.entities.has(drone)]).toEqual([false, true]);
});
