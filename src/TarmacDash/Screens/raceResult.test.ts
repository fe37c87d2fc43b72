import { expect, test } from "vitest";
import { Objective } from "../level/Objective.ts";
import { buildResultRows, type FinishedRace } from "./raceResult.ts";

const MANY = 200;
const RIVAL_TIMES = [4900, 5100, 5300, 5500, 5700];

interface Outcome extends Pick<FinishedRace, "isMet" | "place" | "value"> {
  readonly rivals: number;
}

/** Judges the same race often enough to see every chance that it leaves. */
function judgeOften(task: string, target: number, { rivals, ...race }: Outcome) {
  const rivalTimes = RIVAL_TIMES.slice(0, rivals);
  const results = Array.from({ length: MANY }, () =>
    buildResultRows({ ...race, rivalTimes, objective: new Objective(task, target) }),
  );
  return {
    results,
    rows: spread(results.map((r) => r.playerRow)),
    places: spread(results.map((r) => r.place)),
  };
}

const spread = (values: readonly number[]) => [...new Set(values)].sort((a, b) => a - b);

/** What a line says, in steps where it is a time. */
const measure = (text: string) => text.split(":").reduce((sum, part) => sum * 60 + Number(part), 0);

test.each([
  // Who wins his task is first, whatever the others did.
  ["time_trial", 90, { isMet: true, value: 5000, place: 5, rivals: 5 }, [0], [1]],
  ["takedown", 3, { isMet: true, value: 4, place: 5, rivals: 5 }, [0], [1]],
  ["race", 3, { isMet: true, value: 5000, place: 2, rivals: 5 }, [1], [2]],
  ["race", 3, { isMet: false, value: 5000, place: 5, rivals: 5 }, [3], [5]],
  ["time_trial", 90, { isMet: false, value: 5400, place: 1, rivals: 5 }, [1, 2, 3], [2, 3, 4, 5]],
  // Nobody is paid for take-downs that weren't enough.
  ["takedown", 3, { isMet: false, value: 1, place: 1, rivals: 5 }, [1, 2, 3], [4, 5]],
  ["takedown", 3, { isMet: false, value: 0, place: 1, rivals: 5 }, [3], [5]],
  ["takedown", 3, { isMet: false, value: 1, place: 1, rivals: 2 }, [1, 2, 3], [3]],
  ["air_time", 6, { isMet: false, value: 2, place: 1, rivals: 5 }, [1, 2, 3], [2, 3, 4, 5]],
])("%s of %i, %j: lines %j, places %j", (task, target, race, rows, places) => {
  const judged = judgeOften(task, target, race);
  expect([judged.rows, judged.places]).toEqual([rows, places]);
});

test.each([
  ["time_trial", 90, { isMet: false, value: 5405, place: 1, rivals: 5 }, 5300, 5605],
  ["takedown", 5, { isMet: false, value: 2, place: 1, rivals: 5 }, 0, 5],
])("the board of %s of %i, %j is in order and believable", (task, target, race, least, most) => {
  for (const { texts, playerRow } of judgeOften(task, target, race).results) {
    const values = texts.map(measure);
    const bestFirst = values.toSorted((a, b) => (task === "takedown" ? b - a : a - b));
    expect(values).toEqual(bestFirst);
    expect(values[playerRow]).toBe(race.value);
    expect(Math.min(...values)).toBeGreaterThanOrEqual(least);
    expect(Math.max(...values)).toBeLessThanOrEqual(most);
  }
});

test.each([
  [1, 4800, ["80:00", "81:40", "85:00", "88:20"]],
  [3, 5200, ["81:40", "85:00", "86:40", "88:20"]],
  [6, 11500, ["81:40", "85:00", "88:20", "191:40"]],
])("who comes in as number %i after %i steps sees how far the others were", (place, value, texts) => {
  const objective = new Objective("race", 3);
  const race = { objective, isMet: place <= 3, value, place, rivalTimes: RIVAL_TIMES };
  expect(buildResultRows(race).texts).toEqual(texts);
});
