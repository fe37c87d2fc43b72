import { alarm, beetle, cuckoo, kettle, kite, mouse, top } from "../army/army.ts";
import { MIDDLE } from "../army/formations.ts";
import { bombers, hunters, marksmen, wizards } from "../army/veterans.ts";
import { type Attack, map } from "../mapWorkshop.ts";
import { payday, paying, silence, together } from "./attacks.ts";
import { bombardment } from "./bombardment.ts";
import { every, fly, medal, stretches } from "./flight.ts";
import { many, takingTurns } from "./quickAttacks.ts";

/**
 * The share of their time that toys give back here. The clock runs down from the start. With a gun of his rank, a good
 * pilot reaches the end, and a practised one in half of his tries. Each hundredth more or less makes two seconds in the
 * end.
 */
const SHARE = 0.4;

/** The pause is long enough for players with very good guns, who have to wait for the next group, too. */
const inTurns = takingTurns(1.8);

/** These toys stay until they are shot, so that the player can't just wait. */
const waves: readonly Attack[] = [
  inTurns(many(beetle, 4), [beetle, alarm, beetle]),
  inTurns(many(kite, 4), many(beetle, 4), many(kite, 3)),
  inTurns([top, alarm], many(kite, 4), [beetle, top]),
  payday,
  inTurns(many(mouse, 4), [kettle, beetle, beetle], many(kite, 4)),
  inTurns([beetle, alarm, beetle], many(mouse, 4), wizards.slice(0, 2)),
  inTurns(many(kite, 4), [top, beetle, top], many(beetle, 5)),
  inTurns([alarm, cuckoo], many(beetle, 4), many(kite, 4)),
  // This is the middle of the flight. For some seconds, only the clock runs.
  together([[0, silence(9)]], payday),
  inTurns(marksmen.slice(0, 2), many(mouse, 4), [kite, alarm, kite]),
  inTurns([alarm, kite, kite], [kite, kite, kettle], many(beetle, 5)),
  inTurns(wizards.slice(1, 3), many(kite, 4), [alarm, beetle, beetle]),
  payday,
  inTurns([alarm, beetle, alarm], many(mouse, 4), hunters.slice(0, 2)),
  inTurns([cuckoo, top], many(kite, 5), many(beetle, 5)),
  inTurns(many(beetle, 5), [alarm, kite, alarm], bombers.slice(1, 3)),
];

/** The medals lie aside, so that a player who only waits in the middle doesn't get them. */
const medalAside = (x: number) => medal(x === MIDDLE ? 220 : x);

/** Alarm clocks that fly past. No player gets all of them, so each try ends a little sooner or later. */
const runaways: Attack = [[14], ...every(12, 7, (x) => alarm([x < MIDDLE ? 250 : 1030, 0]))];

/** A flight against the clock. Alarm clocks give back the most time, so a player has to hunt them to reach the end. */
export const timeTrial = map(
  "maps/survival/timeTrial/timeTrial",
  fly({
    worth: 2,
    // The next toys come a little early, so that the clock never runs below an empty sky.
    stragglers: 1,
    turns: [2.2, 3.5],
    lands: [...stretches(6, "canyon", "snow"), ...stretches(7, "sea")],
    waves: waves.map((wave) => paying(SHARE, wave)),
    // The medals bring a different gun each time, so that the first one doesn't decide the flight.
    way: together(every(9, 17, medalAside), paying(SHARE, runaways), [
      [22, bombardment([MIDDLE, 0])],
      [30, bombardment([MIDDLE, 0])],
      [50, bombardment([MIDDLE, 0])],
    ]),
  }),
);
