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
import { midnightFunfair } from "./standIns.ts";

export const midnightFunfairRaces = series(midnightFunfair, [
  // The shooting gallery: eight rivals drive past in a row, and each row of boxes is one round.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: { speeds: [142, 154], count: 8 },
    items: ["shootable_1", "shootable_2", "shootable_3", "dropable_0"],
    lap: [
      straight(90, coins(24, "mmm"), shots(50, "m"), coins(56, "ll..rr"), shots(78, "m")),
      left(40, 40, coins(12, "llll")),
      straight(40, sight(10), boxes(6, "lr"), coins(14, "mmmm"), oil(30, 0)),
      right(40, 40, coins(12, "rrrr"), shots(34, "l")),
    ],
  },
  // The roller coaster: up and down without a rest, and never the same thing behind a crest.
  {
    objective: topThree,
    laps: 3,
    rivals: { speeds: [142, 150] },
    lap: [
      straight(50, coins(24, "mmm"), boxes(46)),
      up(4, straight(24, coins(8, "ll"))),
      down(4, straight(24, ramp(2, "l"), coins(14, "m.rr"))),
      up(4, right(24, 40)),
      down(4, right(24, 40, coins(2, "rrrr"), oil(8, -0.2))),
      up(4, straight(24, boxes(10, "lr"))),
      down(4, straight(24, spikes(4, 0), coins(2, "ll..m"))),
      left(40, 50, sight(4), coins(12, "llll"), bananas(24, 0.2)),
    ],
  },
  // Trampolines everywhere: five a lap, and oil where one would like to land.
  {
    objective: jumps(10),
    laps: 3,
    rivals: { speeds: [142, 150] },
    lap: [
      straight(
        90,
        coins(24, "mm"),
        ramp(42, "r"),
        oil(49, 0.3),
        ramp(56, "l"),
        oil(63, -0.3),
        ramp(70, "r"),
        boxes(82),
      ),
      left(40, 45, coins(12, "llll"), sight(10)),
      straight(30, ramp(4, "r"), oil(11, 0.5), ramp(18, "l")),
      right(40, 45, coins(12, "rrrr"), boxes(30, "lr")),
    ],
  },
  // Candy floss: thick clouds of coins, first left, then right, and nothing at all in between.
  {
    objective: seconds(80),
    laps: 3,
    rivals: { speeds: [142, 150] },
    lap: [
      straight(80, coins(24, "llllll"), boxes(46, "r"), coins(50, "rrrrrr"), bombs(64, -0.2)),
      left(50, 45, coins(12, "llllll"), oil(20, 0)),
      straight(40, sight(6), coins(2, "rrrrrr"), boxes(20, "l"), coins(26, "llllll")),
      right(40, 50, coins(12, "rrrrrr"), oil(20, 0)),
    ],
  },
]);
