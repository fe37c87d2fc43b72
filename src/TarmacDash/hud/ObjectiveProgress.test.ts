/*
 * Checks the wording for each kind of task: a count out of the truncated target, out of all six
 * karts in a race, or a time left that stops at zero.
 */
import { expect, test } from "vitest";
import { Objective } from "../level/Objective.ts";
import { ObjectiveProgress } from "./ObjectiveProgress.ts";

const player = { place: 4, takedowns: 1, jumpCount: 2 };

test.each([
  ["race", 3, 0, "4 / 6"],
  ["takedown", 3.5, 0, "1 / 3"],
  ["air_time", 5, 0, "2 / 5"],
  ["time_trial", 60, 0, "60:00"],
  ["time_trial", 60, 3599, "00:01"],
  ["time_trial", 60, 3700, "00:00"],
])("%s of %d after %i steps reads %s", (task, target, clock, text) => {
  expect(new ObjectiveProgress().getText(new Objective(task, target), player, clock, 6)).toBe(text);
});
