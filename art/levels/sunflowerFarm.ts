import { sunflowerFarm } from "../worlds/sunflowerFarm/world.ts";
import { bananas, boxes, coins, down, left, oil, ramp, right, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const sunflowerFarmRaces = series(sunflowerFarm, [
  // The road runs to and fro as a plough does, and the coins lie on the inside of each turn.
  {
    objective: topThree,
    laps: 3,
    rivals: { speeds: [130, 137] },
    lap: [
      straight(50, coins(24, "mmm"), boxes(46)),
      left(30, 30, coins(8, "llll")),
      right(30, 30, coins(8, "rrrr")),
      straight(30, sight(6), boxes(10), coins(20, "mmmm")),
      left(30, 35, coins(8, "llll"), oil(16, 0.5)),
      right(30, 35, coins(8, "rrrr"), oil(16, -0.5)),
      straight(20, ramp(6, "m")),
    ],
  },
  // Market day: three stalls with boxes stand close together, and whoever fires at once gets something at each.
  {
    objective: takedowns(4),
    laps: 3,
    rivals: { speeds: [142, 150] },
    lap: [
      straight(80, coins(24, "mmm"), shots(46), boxes(58, "lr"), shots(70)),
      right(40, 25, coins(12, "rrrrr")),
      up(3, straight(20, sight(10))),
      down(3, straight(20, coins(4, "mmm"))),
      left(40, 30, coins(12, "lllll"), bananas(24, 0.4)),
      straight(20, shots(6, "m")),
    ],
  },
  // A tractor has lost its oil: the coins weave round the puddles.
  {
    objective: seconds(86),
    laps: 3,
    rivals: { speeds: [132, 140] },
    lap: [
      straight(60, coins(22, "mmm"), boxes(46)),
      right(30, 20, coins(4, "mmm..rr"), oil(16, 0)),
      straight(
        60,
        coins(2, "rr..mm..ll..mm..rr..mm..ll"),
        oil(12, 0.66),
        oil(20, -0.66),
        oil(30, 0.66),
        oil(38, -0.66),
      ),
      left(40, 30, sight(4), boxes(8), coins(16, "llll")),
      straight(20, ramp(4, "m")),
    ],
  },
  // Over the haystacks: three ramps in a row, each in another lane.
  {
    objective: jumps(7),
    laps: 3,
    rivals: { speeds: [134, 142] },
    lap: [
      straight(90, coins(24, "ll"), ramp(44, "l"), ramp(58, "m"), ramp(72, "r")),
      right(40, 30, boxes(8), coins(16, "rrrr")),
      straight(30, sight(8), coins(6, "mmm..ll")),
      left(40, 30, boxes(8), ramp(24, "l")),
    ],
  },
]);
