/*
 * Checks parser and clock text together: leading zero units vanish, later ones get two digits,
 * zero stays "0".
 */
import { expect, test } from "vitest";
import { TimeTextFormatter } from "./TimeTextFormatter.ts";

test.each([
  ["0D 0H 9M 5S", "9:05"],
  ["1H 0M 30S", "1:00:30"],
  ["2D 0H 0M 0S", "2:00:00:00"],
  ["0H 0M 7S", "7"],
  ["0H 0M 0S", "0"],
])("a clock shows %s as %s", (duration, clock) => {
  expect(TimeTextFormatter.formatClock(TimeTextFormatter.parseDuration(duration))).toBe(clock);
});
