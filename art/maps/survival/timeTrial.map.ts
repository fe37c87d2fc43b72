import { alarm } from "../army/army.ts";
import { MIDDLE, swoop } from "../army/formations.ts";
import { type Attack, map } from "../mapWorkshop.ts";
import * as attacks from "./attacks.ts";
import { bombardment } from "./bombardment.ts";
import { every, fly, medal, stretches } from "./flight.ts";

const { together, paying, swarm, spinningTops, payday, mouseRace, kiteDance } = attacks;
const { ghostTrains, alarmClocks, circus, duel, bombing, thunderstorm, grandParade } = attacks;

/** Where there is time to win, somebody guards it. */
const guarded = (x: number, guard: Attack): Attack => together(guard, [[2.6, alarm([x, 0])]]);

/** What the toys of the first wave give back of their time, and those of the last: from the middle on, the clock wins. */
const SHARES = [1, 0.55] as const;

const waves: readonly Attack[] = [
  guarded(900, swarm),
  // Mice let one wait for them, and the clock runs.
  together([[0.2, swoop(1, 4)]], mouseRace),
  alarmClocks,
  payday,
  guarded(MIDDLE, circus),
  guarded(360, spinningTops),
  together(swarm, kiteDance),
  guarded(MIDDLE, kiteDance),
  payday,
  together(mouseRace, ghostTrains),
  thunderstorm,
  payday,
  guarded(900, duel),
  together(swarm, alarmClocks),
  guarded(MIDDLE, bombing),
  grandParade,
];

/** Alarm clocks give back the most time: only who hunts them gets to the end. */
export const timeTrial = map(
  "maps/survival/timeTrial/timeTrial",
  fly({
    turns: [2.2, 3.5],
    lands: [...stretches(6, "canyon", "snow"), ...stretches(7, "sea")],
    waves: waves.map((wave, index) => {
      const [first, last] = SHARES;
      return paying(first + ((last - first) * index) / (waves.length - 1), wave);
    }),
    // Another gun each time: no flight is won or lost by the first one that was drawn.
    way: together(every(9, 17, medal), [
      [22, bombardment([MIDDLE, 0])],
      [30, bombardment([MIDDLE, 0])],
      [50, bombardment([MIDDLE, 0])],
    ]),
  }),
);
