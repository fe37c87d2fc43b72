/*
 * Feeds `describeChanges` a scripted clock, balance and total spent, and compares the text after
 * each call.
 */
import { expect, test, vi } from "vitest";
import { Clock } from "../../../platform/loop/Clock.ts";
import { describeChanges } from "./describeChanges.ts";

test("shows gains and costs for a moment, and nothing when the game starts", () => {
  let [cash, spent, now] = [12_345, 0, 0];
  vi.spyOn(Clock, "now").mockImplementation(() => now);
  const describe = describeChanges(
    () => cash,
    () => spent,
  );
  const told = [];
  for (const [time, amount, total] of [
    [0, 12_345, 500],
    [100, 12_295, 550],
    [2000, 12_295, 550],
    [2100, 12_515.9, 550],
    [5200, 12_515.9, 550],
    // The flight earned 61, and the player paid 100 to fly on.
    [9000, 12_477.2, 650],
  ] as const) {
    [now, cash, spent] = [time, amount, total];
    told.push(describe());
  }
  // At 5200 the "+220" from 2100 has passed its 3000 ms. At 9000 the balance fell by 38.7 although
  // 100 was spent, so 61.3 was earned, rounded down to 61.
  expect(told).toEqual(["", "-50", "-50", "+220", "", "+61  -100"]);
  vi.restoreAllMocks();
});
