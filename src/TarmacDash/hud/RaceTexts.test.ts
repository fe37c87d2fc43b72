/*
 * Checks that times are cut down to whole units, not rounded, and may exceed 99 sixties, and that
 * speeds in whole millionths lose their floating-point tails.
 */
import { expect, test } from "vitest";
import { formatTime, speedInMillionths, speedText } from "./RaceTexts.ts";

test.each([
  [0, "00:00"],
  [59.9, "00:59"],
  [60, "01:00"],
  [5425, "90:25"],
  [360_061, "6001:01"],
])("%d is written as %s", (value, text) => {
  expect(formatTime(value)).toBe(text);
});

test("a speed is written with all its decimals, without rounding errors", () => {
  expect([125, 62.5, 113 / 1.25 / 1.25].map((speed) => speedText(speedInMillionths({ speed })))).toEqual([
    "125",
    "62.5",
    "72.32",
  ]);
});
