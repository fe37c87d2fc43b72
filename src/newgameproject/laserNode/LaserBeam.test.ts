/*
 * Lays a diagonal beam across three targets and reports the collisions by hand, to check where the
 * beam ends and whom it hurts.
 */
import { afterEach, expect, test, vi } from "vitest";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { openRange, Target } from "../bullets/shotFixture.ts";
import { LaserBeam } from "./LaserBeam.ts";

afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a slanted beam ends at the nearest thing in its way and hurts only that", () => {
  openRange();
  const far = new Target(1500, 500, "layerPlayer");
  const near = new Target(1300, 300, "layerPlayer");
  const beside = new Target(1300, 500, "layerPlayer");
  const beam = new LaserBeam(new EntityMapInfo(), 5, false, { animation: "", texture: "", impact: null });
  beam.aim(1000, 0, 1600, 600);
  // The far target comes first, so the near one has to shorten a beam that was already stopped.
  for (const target of [far, near, beside]) beam.onCollision(target);
  const { x, y } = beam.endPoint;
  // On this diagonal x - y stays 1000, and y ends just short of the near target's middle at 300.
  expect([Math.round(x - y), y > 255 && y < 300]).toEqual([1000, true]);
  // Damage is dealt by the next aim, not by the collision, so the hits can be counted only after
  // this call.
  beam.aim(1000, 0, 1600, 600);
  expect([far, near, beside].map(({ hits }) => hits)).toEqual([[], [5], []]);
});
