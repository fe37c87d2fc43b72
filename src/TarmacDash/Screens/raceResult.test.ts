/*
 * Checks the result board: which line and place the player gets, which values stand around his
 * own, and how the times of unfinished racers are estimated. Most cases are table rows fed to
 * `buildResultRows`, whose texts are turned back into numbers where they must be compared. Made-up
 * values are random, so they are tested by order and limits, while real rival times are compared
 * exactly.
 */
import { expect, test } from "vitest";
import { Objective } from "../level/Objective.ts";
import type { Player } from "../racers.ts";
import { buildResultRows, estimateTimes, type FinishedRace } from "./raceResult.ts";

/**
 * In steps, the quickest first, as `buildResultRows` expects. 60 steps make a second, so 4900
 * reads "81:40".
 */
const RIVAL_TIMES = [4900, 5100, 5300, 5500, 5700];

/** Returns the value of a line on the board, in steps if it is a time. */
const measure = (text: string) => text.split(":").reduce((sum, part) => sum * 60 + Number(part), 0);

test.each([
  // A player who completes his task is first, whatever his place on the road.
  ["time_trial", 90, { isMet: true, value: 5000, place: 5 }, 0, 1],
  ["takedown", 3, { isMet: true, value: 4, place: 5 }, 0, 1],
  ["race", 3, { isMet: true, value: 5000, place: 2 }, 1, 2],
  ["race", 3, { isMet: false, value: 5000, place: 5 }, 3, 5],
  // A player who fails gets no better place than on the road, and never the first one.
  ["time_trial", 90, { isMet: false, value: 5400, place: 1 }, 1, 2],
  ["time_trial", 90, { isMet: false, value: 5400, place: 3 }, 2, 3],
  ["time_trial", 90, { isMet: false, value: 5400, place: 6 }, 3, 6],
  ["air_time", 6, { isMet: false, value: 2, place: 1 }, 1, 2],
  ["air_time", 6, { isMet: false, value: 2, place: 6 }, 3, 6],
  ["air_time", 6, { isMet: false, value: 0, place: 1 }, 3, 4],
  // Take-downs that weren't enough earn no prize.
  ["takedown", 3, { isMet: false, value: 1, place: 1 }, 3, 4],
])("%s of %i, %j: line %i, place %i", (task, target, race, playerRow, place) => {
  const objective = new Objective(task, target);
  // The texts are left out of the comparison, because some of these cases draw them at random.
  expect(buildResultRows({ ...race, objective, rivalTimes: RIVAL_TIMES })).toMatchObject({
    playerRow,
    place,
  });
});

// The last two columns are the lowest and highest value allowed on the board. A time trial won in
// 5300 steps draws its rivals from 5300 up to, but without, 5500.
test.each<[string, number, Omit<FinishedRace, "objective">, number, number]>([
  ["time_trial", 90, { isMet: true, value: 5300, place: 3, rivalTimes: RIVAL_TIMES }, 5300, 5500],
  ["time_trial", 90, { isMet: false, value: 5405, place: 1, rivalTimes: [] }, 5300, 5605],
  ["takedown", 5, { isMet: false, value: 2, place: 1, rivalTimes: RIVAL_TIMES }, 2, 5],
  ["air_time", 5, { isMet: false, value: 2, place: 1, rivalTimes: RIVAL_TIMES }, 0, 5],
])("made-up values for %s of %i, %j are sorted and believable", (task, target, race, least, most) => {
  const objective = new Objective(task, target);
  // One lucky draw could hide a wrong range or order, so each case is repeated.
  for (let time = 0; time < 200; time++) {
    const { texts, playerRow } = buildResultRows({ ...race, objective });
    const values = texts.map(measure);
    // Short times are best in a time trial, high counts elsewhere. Equal neighbours pass.
    const bestFirst = values.toSorted((a, b) => (task === "time_trial" ? a - b : b - a));
    expect(values).toEqual(bestFirst);
    expect(values[playerRow]).toBe(race.value);
    expect(Math.min(...values)).toBeGreaterThanOrEqual(least);
    expect(Math.max(...values)).toBeLessThanOrEqual(most);
  }
});

test.each(["race", "time_trial", "takedown", "air_time"])(
  "%s: with a single rival, the board has two lines",
  (task) => {
    for (const isMet of [true, false]) {
      const race = {
        objective: new Objective(task, 5),
        isMet,
        value: 1,
        place: isMet ? 1 : 2,
        rivalTimes: [4900],
      };
      const { texts, playerRow } = buildResultRows(race);
      expect([texts.length, playerRow]).toEqual([2, isMet ? 0 : 1]);
    }
  },
);

// In the last row the place becomes 2, as a failed task is never first. The rival above would show
// 4900, which is slower than 4860, so he is given 4860 too and "81:00" appears twice.
test.each([
  ["race", 1, 4800, ["80:00", "81:40", "85:00", "88:20"]],
  ["race", 3, 5200, ["81:40", "85:00", "86:40", "88:20"]],
  ["race", 6, 11500, ["81:40", "85:00", "88:20", "191:40"]],
  ["time_trial", 6, 6000, ["81:40", "85:00", "88:20", "100:00"]],
  // The player was the quickest, but too slow for the task.
  ["time_trial", 1, 4860, ["81:00", "81:00", "85:00", "88:20"]],
])("%s: the player in place %i, after %i steps, sees the others' times", (task, place, value, texts) => {
  // These cases show real times, so `buildResultRows` reads only the objective's type and the
  // target has no effect.
  const objective = new Objective(task, task === "race" ? 3 : value / 60);
  const race = { objective, isMet: task === "race" && place <= 3, value, place, rivalTimes: RIVAL_TIMES };
  expect(buildResultRows(race).texts).toEqual(texts);
});

test.each([
  ["came in", 1010, 5000, [4000, 10000]],
  ["was still on his way when the time was up", 500, 10000, [4000, 10000]],
])("the time of a player who %s is estimated like those of his rivals", (_, distance, own, rivals) => {
  // `estimateTimes` reads the distance of each racer, but the steps of the player alone.
  const racer = (way: number) => ({ distance: way, steps: 5000 }) as Player;
  const player = racer(distance);
  const way = Math.max(distance, 1000);
  // With 500 of 1000 covered in 5000 steps, the player needs 10000. The rival at 1250 gets 5000 *
  // 1000 / 1250 = 4000.
  const ranking = [racer(way * 1.25), player, racer(way / 2)];
  expect(estimateTimes(player, ranking, 1000)).toEqual({ own, rivals });
});

// 5580 * 1000 / 999.99 is about 5580.06. Rounding to the nearest step would give 5580 and hide the
// delay.
test("a player who is a few metres too late doesn't read that he was in time", () => {
  const player = { distance: 999.99, steps: 5580 } as Player;
  expect(estimateTimes(player, [player], 1000).own).toBe(5581);
});
