import { expect, test } from "vitest";
import { SpeedWindows } from "./SpeedWindows.ts";

/** Drives from one segment to another, with a hundred steps on each, and returns the factor on the last one. */
function drive(windows: SpeedWindows, from: number, to: number, isAhead = true): number {
  for (let segment = from; segment <= to; segment++) {
    for (let step = 0; step < 100; step++) windows.update(segment, 300, isAhead);
  }
  return Number(windows.factor.toFixed(2));
}

test("a window speeds a rival up or slows it down until the next window", () => {
  const windows = new SpeedWindows();
  windows.add(100, 120, 1.2, 0.8);
  windows.add(200, 210, 1.1, 0.9);
  // Karts that start behind the line must cross it first.
  expect(drive(windows, 100, 110)).toBe(1);
  expect(drive(windows, 0, 99)).toBe(1);
  expect(drive(windows, 100, 100)).toBe(1.2);
  expect(drive(windows, 101, 199, false)).toBe(1.2);
  expect(drive(windows, 200, 299, false)).toBe(0.9);
  expect(drive(windows, 0, 150, false)).toBe(0.8);
});

test("each window counts once a lap, in the order of the road", () => {
  const windows = new SpeedWindows();
  windows.add(200, 250, 1.2, 1.2);
  windows.add(100, 250, 0.5, 0.5);
  drive(windows, 0, 10);
  expect(drive(windows, 200, 240)).toBe(1.2);
});

test("the factor changes by 6 percent of the difference in each step", () => {
  const windows = new SpeedWindows();
  windows.add(60, 70, 2, 2);
  windows.update(0, 300, true);
  windows.update(60, 300, true);
  expect(windows.factor).toBeCloseTo(1.06);
});
