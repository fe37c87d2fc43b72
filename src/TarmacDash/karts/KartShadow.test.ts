/*
 * Checks that the "ground" bone stays at the road while a steered glide lifts and turns the kart.
 * The road's y is read before an update lifts the kart, and the bone only after painting.
 */
import { expect, test } from "vitest";
import { needBone } from "../../gamemanager/gui/figures.ts";
import { RecordingBatch } from "../../skeletal/skeletonFileFixture.ts";
import { race } from "../race.ts";
import { startRace } from "../raceFixture.ts";

test("the shadow stays flat on the road while the kart glides and leans", () => {
  const kart = startRace([0, 100, 0, 0, 0]);
  const ground = needBone(kart.figure.gameSkeleton, "ground");
  kart.speed = 0;
  kart.update();
  kart.onSwitchEvent(null, "fly", "4700-0");
  const road = kart.screenPoint.y;
  race.steerLeftHeld = true;
  for (let step = 0; step < 60; step++) kart.update();
  kart.paintOnRoad(new RecordingBatch());
  expect(kart.rotation).toBeGreaterThan(10);
  expect(kart.screenPoint.y).toBeLessThan(road - 100);
  expect(ground.worldX).toBeCloseTo(kart.screenPoint.x, 0);
  expect(Math.abs(ground.worldY - road)).toBeLessThan(4);
  // The bone turns against the kart's rotation, so its x axis stays level.
  expect(ground.c).toBeCloseTo(0);
});
