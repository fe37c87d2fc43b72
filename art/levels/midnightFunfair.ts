import { midnightFunfair } from "../worlds/midnightFunfair/world.ts";
import {
  bananas,
  bombs,
  boxes,
  coins,
  down,
  left,
  oil,
  ramp,
  right,
  shots,
  sight,
  spikes,
  straight,
  up,
} from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const midnightFunfairRaces = series(midnightFunfair, [
  // The shooting gallery: eight rivals drive past in a row, and each row of boxes is one round.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: [142, 154],
    rivalCount: 8,
    items: ["shootable_1", "shootable_2", "shootable_3", "dropable_0"],
    lap: [
      "midway",
      straight(90, coins(24, "mmm"), shots(50, "m"), coins(56, "ll...rr"), sight(70), shots(78, "m")),
      left(40, 40, coins(12, "llll")),
      "sweets",
      straight(40, boxes(6, "lr"), coins(14, "mmmm"), oil(30, 0)),
      right(40, 40, coins(12, "rrrr"), shots(34, "l")),
    ],
  },
  // The roller coaster: up and down without a rest, and never the same thing behind a crest.
  {
    objective: topThree,
    laps: 3,
    rivals: [142, 150],
    lap: [
      "midway",
      straight(50, coins(24, "mmm"), boxes(46)),
      up(4, straight(24, coins(8, "ll"))),
      down(4, straight(24, ramp(2, "l"), coins(14, "m.rr"))),
      up(4, right(24, 40, sight(10))),
      "sweets",
      down(4, right(24, 40, coins(2, "rrrr"), oil(8, -0.2))),
      up(4, straight(24, boxes(10, "lr"))),
      down(4, straight(24, spikes(4, 0), coins(2, "ll..m"))),
      left(36, 50, coins(10, "llll"), bananas(22, 0.2)),
    ],
  },
  // Trampolines everywhere, and oil where one would like to land.
  {
    objective: jumps(10),
    laps: 3,
    rivals: [142, 150],
    lap: [
      "sweets",
      straight(
        90,
        coins(24, "mm"),
        ramp(42, "r"),
        oil(49, 0.3),
        ramp(54, "l"),
        oil(61, -0.3),
        ramp(66, "r"),
        boxes(80),
      ),
      "midway",
      left(40, 45, coins(12, "llll"), sight(30)),
      straight(30, ramp(4, "r"), oil(11, 0.5), ramp(16, "l")),
      right(40, 45, coins(12, "rrrr"), boxes(30, "lr")),
    ],
  },
  // Candy floss: thick clouds of coins, first left, then right, and nothing at all in between.
  {
    objective: seconds(82),
    laps: 3,
    rivals: [142, 150],
    lap: [
      "midway",
      straight(80, coins(24, "lllll"), boxes(46, "r"), coins(50, "rrrrr"), sight(60), bombs(66, -0.2)),
      left(40, 45, coins(12, "llll"), oil(20, 0)),
      "sweets",
      straight(40, coins(2, "rrrrr"), boxes(20, "l"), coins(26, "lllll")),
      right(40, 50, coins(12, "rrrr"), oil(20, 0)),
    ],
  },
]);
