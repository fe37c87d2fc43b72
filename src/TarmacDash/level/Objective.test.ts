/*
 * Checks for the tasks what text the player sees and where the line between success and failure
 * runs, with results on both sides of the limit.
 */
import { expect, test } from "vitest";
import { Objective } from "./Objective.ts";

// The 45.5 seconds of the time trial are cut to 45 in the text but not in the limit: at 60 steps a
// second that is 2730 steps, and the clock has to stay below it.
test.each([
  ["race", 3, "Aim for top 3 position", { place: 3 }, { place: 4 }],
  ["RACE", 1, "Aim for top 3 position", { place: 1 }, { place: 2 }],
  ["time_trial", 45.5, "Finish the race in 45 secs", { raceClock: 2729 }, { raceClock: 2730 }],
  ["takedown", 3, "Shoot down 3 enemies", { takedowns: 3 }, { takedowns: 2 }],
  ["Air_Time", 5, "Jump 5 times from ramps", { jumpCount: 6 }, { jumpCount: 4 }],
])("%s with target %d: %s", (task, target, description, success, failure) => {
  const objective = new Objective(task, target);
  const isMet = (result: Partial<Record<"place" | "takedowns" | "jumpCount" | "raceClock", number>>) => {
    const { raceClock = 0, ...tally } = result;
    return objective.isMet({ place: 0, takedowns: 0, jumpCount: 0, ...tally }, raceClock);
  };
  expect(objective.description).toBe(description);
  expect([isMet(success), isMet(failure)]).toEqual([true, false]);
});

test("a level with an unknown task is refused", () => {
  expect(() => new Objective("sprint", 1)).toThrow("sprint");
});
