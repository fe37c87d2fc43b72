/*
 * Checks that `formatTime` drops fractions of a second and never turns minutes into hours.
 */
import { expect, test } from "vitest";
import { formatTime } from "./RaceTexts.ts";

test.each([
  [0, "00:00"],
  [59.9, "00:59"],
  [60, "01:00"],
  [5425, "90:25"],
  [360_061, "6001:01"],
])("%d is written %s", (value, text) => {
  expect(formatTime(value)).toBe(text);
});
