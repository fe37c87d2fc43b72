/*
 * Drives describeChanges with a clock and a balance that move together, as it compares each amount
 * with that of the call before.
 */
import { expect, test, vi } from "vitest";
import { Clock } from "../../../platform/loop/Clock.ts";
import { describeChanges } from "./describeChanges.ts";

test("what has come or gone is told for a moment, and nothing when the game starts", () => {
  let [cash, now] = [12_345, 0];
  vi.spyOn(Clock, "now").mockImplementation(() => now);
  const describe = describeChanges(() => cash);
  const told = [];
  // The loss at 100 would show until 3100, but the gain at 2100 replaces it and shows until 5100,
  // so nothing is left at 5200.
  for (const [time, amount] of [
    [0, 12_345],
    [100, 12_295],
    [2000, 12_295],
    [2100, 12_515],
    [5200, 12_515],
  ] as const) {
    [now, cash] = [time, amount];
    told.push(describe());
  }
  expect(told).toEqual(["", "-50", "-50", "+220", ""]);
  vi.restoreAllMocks();
});
