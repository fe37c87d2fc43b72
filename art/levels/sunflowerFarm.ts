import { sunflowerFarm } from "../worlds/sunflowerFarm/world.ts";
import { bananas, boxes, coins, down, left, oil, ramp, right, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const sunflowerFarmRaces = series(sunflowerFarm, [
  // The road runs to and fro as a plough does, and the coins lie on the inside of each turn.
  {
    objective: topThree,
    laps: 3,
    rivals: [130, 137],
    lap: [
      "fields",
      straight(50, coins(24, "mmm"), boxes(46)),
      left(30, 30, coins(8, "llll")),
      right(30, 30, coins(8, "rrrr")),
      straight(30, boxes(6), coins(14, "mmm"), sight(26)),
      "orchard",
      left(30, 35, coins(8, "llll"), oil(16, 0.5)),
      right(30, 35, coins(8, "rrrr"), oil(16, -0.5)),
      straight(20, ramp(6, "m")),
    ],
  },
  // Market day: three stalls with boxes stand close together, and whoever fires at once gets something at each.
  {
    objective: takedowns(4),
    laps: 3,
    rivals: [142, 150],
    lap: [
      "orchard",
      straight(90, coins(24, "mmm"), shots(46), boxes(60, "lr"), shots(74)),
      right(40, 25, coins(12, "rrrrr")),
      "fields",
      up(3, straight(20, sight(16))),
      down(3, straight(20, coins(4, "mmm"), boxes(14, "lr"))),
      left(40, 30, coins(12, "lllll"), bananas(24, 0.4)),
    ],
  },
  // A tractor has lost its oil: the coins weave round the puddles.
  {
    objective: seconds(86),
    laps: 3,
    rivals: [132, 140],
    lap: [
      "fields",
      straight(60, coins(22, "mmm"), boxes(46), sight(56)),
      right(30, 20, coins(8, "rrr"), oil(16, 0)),
      straight(
        60,
        coins(2, "rr...ll...rr...ll...rr"),
        oil(4, -0.2),
        oil(14, 0.66),
        oil(24, -0.66),
        oil(34, 0.66),
      ),
      "orchard",
      left(40, 30, boxes(6), coins(16, "llll")),
      straight(20, ramp(4, "m")),
    ],
  },
  // Over the haystacks: three ramps in a row, each in another lane.
  {
    objective: jumps(7),
    laps: 3,
    rivals: [134, 142],
    lap: [
      "fields",
      straight(90, coins(24, "ll"), ramp(44, "l"), ramp(58, "m"), ramp(72, "r"), sight(88)),
      right(40, 30, boxes(8), coins(16, "rrrr")),
      "orchard",
      straight(30, coins(6, "mmm..ll")),
      left(40, 30, boxes(8), ramp(24, "l")),
    ],
  },
]);
