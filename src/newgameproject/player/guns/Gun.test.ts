/*
 * Drives a gun through three steps with a fake beam and counts refreshes, to show that blank
 * rounds drop a shot that is still held.
 */
import { afterEach, expect, test, vi } from "vitest";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { startTestFlight } from "../playerFixture.ts";
import { Gun } from "./Gun.ts";

afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("blank rounds end a beam that already burns", () => {
  const player = startTestFlight();
  const beam = { refresh: vi.fn(), owner: player, shouldRemove: () => false };
  const shots = { fillPool() {}, freeCount: 1, traits: {} };
  const kind = { id: 5, seconds: 1, damage: 1, looks: [], sound: null, shots, fire: () => [beam] };
  const gun = new Gun(kind as never);
  const trigger = { isShootHeld: true, hasBlankRounds: false, chargeMeter: { isCharged: false } };
  gun.update(player, trigger);
  // The first update only fires the beam, because held shots are refreshed before a new one is
  // fired. This second one gives the single refresh.
  gun.update(player, trigger);
  expect(beam.refresh).toHaveBeenCalledTimes(1);
  gun.update(player, { ...trigger, hasBlankRounds: true });
  expect(beam.refresh).toHaveBeenCalledTimes(1);
});
