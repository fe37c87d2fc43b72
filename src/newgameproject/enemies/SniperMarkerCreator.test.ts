/*
 * Flies one test flight through three stages that build on each other: a player who keeps moving,
 * one who rests, and one who has won. The marks show only in what they do, as lost HP and as
 * markers among the awake entities.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { flight } from "../flight/flight.ts";
import { startTestFlight, stepFlight } from "../player/playerFixture.ts";
import { SniperMarker } from "./SniperMarker.ts";
import "./SniperMarkerCreator.ts";

const SECOND = 60;

beforeEach(() => {
  AssetStore.put("Configs/GameObjects/Bullets/BulletPool.csv", "sniperMarkerMissilePool;3");
  // A marker calls its missile when targetLock completes, so the figure needs that animation.
  const figure = makeResources(
    makeSkeletonData({ boundingbox: boxAt(-30, -30, 30, 30) }, { targetLock: 1, "airStrike2.3": 1 }),
  );
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(figure);
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("only a player who stays in one place is marked again and again", () => {
  const player = startTestFlight("", {
    type: "GAMEOBJECT",
    name: "watch.sniperMarkerCreator",
    position: "(640,300,9)",
    bounds: "(-640,-300,640,400)",
    attributes: "onlyAtRest=true;timeInterval=3.4;range=8;rangeY=8;",
  });
  player.flyUpwardVelocity = 0;
  stepFlight();
  PolygonMap.entityByName.get("watch.sniperMarkerCreator")?.onSwitchEvent(null, "activate", 1);
  // Each turn is 30 steps of flying and 60 of waiting. That is well below the 204 steps of a 3.4
  // second interval, so the timer starts over before it runs out.
  for (let turns = 0; turns < 12; turns++) {
    const way = turns % 2 === 0 ? TX4Action.LEFT : TX4Action.RIGHT;
    player.actionPressed(way);
    stepFlight(SECOND / 2);
    player.actionReleased(way);
    stepFlight(SECOND);
  }
  expect(player.hp).toBe(10);
  // 900 steps of rest have room for four intervals of 204 steps.
  stepFlight(15 * SECOND);
  expect(player.hp).toBeLessThanOrEqual(7);

  const countMarkers = () =>
    PolygonMap.currentMap?.entities.awake.filter((entity) => entity instanceof SniperMarker).length;
  // Waits for a marker, so that the count of 0 below proves a removal.
  while (!countMarkers()) stepFlight();
  flight.levelExitStarted = true;
  stepFlight(2);
  expect(countMarkers(), "who has won is left alone").toBe(0);
  stepFlight(5 * SECOND);
  expect(countMarkers()).toBe(0);
});
