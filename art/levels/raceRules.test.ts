/*
 * Checks that the build refuses faulty races and says clearly what is wrong. It starts from one
 * sound race, changes a single aspect of it, puts it second in a series of four and compares the
 * message with the expected words.
 */
import { expect, test } from "vitest";
import { explain } from "../../tools/assets/mistake.ts";
import { sandyBay } from "../worlds/sandyBay/world.ts";
import type { Race } from "./Race.ts";
import {
  boxes,
  coins,
  down,
  glide,
  left,
  oil,
  type Piece,
  ramp,
  right,
  shots,
  straight,
  up,
} from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

/**
 * Ties place names to those of Sandy Bay, so the compiler refuses a lap through a place that the
 * bay lacks.
 */
type BayRace = Race<keyof typeof sandyBay.places>;

/**
 * `as const` keeps "beach" a literal; as a plain string it would not fit `BayRace`.
 */
const lap = [
  "beach",
  straight(60, coins(18, "rr.ll"), boxes(52)),
  right(40, 30),
  left(40, 30),
  straight(40),
] as const;
const sound: BayRace = { objective: topThree, laps: 3, lap };

/** Returns what the build says about the bay's second race with this change. */
function complain(change: Partial<BayRace>): string {
  // The three other races stay sound, so a complaint can only come from the changed one, which has
  // index 1 but is called race 2.
  const race = series("Sandy Bay", sandyBay, [sound, { ...sound, ...change }, sound, sound])[1];
  try {
    // The rules speak up when the description is made. `series` runs outside the `try`, so an
    // error thrown there would fail the test instead of being returned.
    race?.file.description();
    return "";
  } catch (error) {
    return explain(error);
  }
}
/**
 * Adds pieces behind the sound lap, so its start and length still pass. Added hills have to come
 * down again unless that is the fault under test: `up(6, ...)` is followed by `down(6, ...)`,
 * while a lone `up(3, ...)` provokes "The road ends 3 higher".
 */
const withRoad = (...pieces: Piece[]) => ({ lap: [...lap, ...pieces] });

// Without this, a fault in the shared race could be mistaken for the effect of a change.
test("a sound race passes", () => expect(complain({})).toBe(""));

test.each<[complaint: string, change: Partial<BayRace>]>([
  ["straight(0): It needs a length", withRoad(straight(0))],
  ["right(30, 22.5): Lengths, curves and heights are whole", withRoad(right(30, 22.5))],
  ["left(30, 80): A curve must be between 5 and 60", withRoad(left(30, 80))],
  ["right(42, 50): So long a bend", withRoad(right(42, 50))],
  ["up(6, left(20, 10)): It may climb or fall by 3", withRoad(up(6, left(20, 10)), down(6, straight(40)))],
  ["The road ends 3 higher", withRoad(up(3, straight(20)))],
  ["left(30, 20): The first 40 segments", { lap: ["beach", straight(30), left(30, 20), straight(100)] }],
  ["The lap must begin with the name of a place", { lap: [straight(200)] }],
  ['"village": A place must be longer', { lap: [...lap, "village", straight(10), "beach", straight(40)] }],
  ["A lap of 120 segments is too short", { lap: ["beach", straight(100)] }],
  ["It takes 27 seconds", { laps: 1 }],
  ["There must be 1 to 3 laps", { laps: 4 }],
  ['straight(30): coins(4): "lxl" may only hold', withRoad(straight(30, coins(4, "lxl")))],
  ["coins(26): The piece doesn't reach so far", withRoad(straight(30, coins(26, "lll")))],
  ["straight(30): ramp(60): The piece doesn't reach so far", withRoad(straight(30, ramp(60, "l")))],
  ['shots(4): "l-r" may only hold', withRoad(straight(30, shots(4, "l-r")))],
  ["boxes(4.5): Things stand on whole segments", withRoad(straight(30, boxes(4.5)))],
  ['glide(4): "lmm" must be four', withRoad(straight(30, glide(4, "lmm")))],
  ["oil(4): The road reaches from -1 to 1", withRoad(straight(30, oil(4, 66)))],
  ["oil(8): The ramp there would remove it", withRoad(straight(30, ramp(8, "l"), oil(8, 0.5)))],
  ["boxes(20): That is segment 20 of the lap", { lap: ["beach", straight(160, boxes(20))] }],
  [
    "ramp(8): Behind it the road falls so steeply",
    withRoad(up(5, straight(30)), down(5, straight(30, ramp(8, "m")))),
  ],
  ["seconds(99): That is 124 %", { objective: seconds(99) }],
  ["takedowns(3): It needs 4 or 5 rows", { objective: takedowns(3) }],
  ["takedowns(7): It must be 2 to 6", { objective: takedowns(7) }],
  ["jumps(2): It needs 3 ramps", { objective: jumps(2) }],
  ["rivalCount: There must be 4 to 11", { rivalCount: 3 }],
  ["playerStarts: The grid has places 1 to 6", { playerStarts: 7 }],
  ["items: They need something", { items: ["shield_1"] }],
])("the build reports: %s", (complaint, change) => {
  const told = complain(change);
  // The row holds only part of the message. A change that passes the build gives "", which fails
  // here.
  expect(told).toContain(complaint);
  expect(told).toMatch(/^Sandy Bay, race 2: /);
});
