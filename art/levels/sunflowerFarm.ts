import { sunflowerFarm } from "../worlds/sunflowerFarm/world.ts";
import { bananas, boxes, coins, down, left, oil, ramp, right, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const sunflowerFarmRaces = series("Sunflower Farm", sunflowerFarm, [
  // The road runs to and fro like a plough, and the coins lie on the inside of each turn.
  {
    objective: topThree,
    pace: 131,
    laps: 3,
    lap: [
      "fields",
      straight(50, coins(18, "lllll"), sight(40), boxes(46)),
      left(26, 30, coins(10, "lll")),
      right(26, 30, coins(10, "rrr")),
      left(26, 35, coins(10, "lll"), oil(14, 0.5)),
      right(26, 35, coins(10, "rrr"), oil(14, -0.5)),
      "orchard",
      straight(46, boxes(6), ramp(30, "m")),
      left(20, 15, boxes(12)),
    ],
  },
  // Market day: four stalls with boxes stand in one street. A player who fires at once gets something at each.
  {
    objective: takedowns(6),
    laps: 3,
    lap: [
      "orchard",
      straight(110, coins(16, "rrr"), shots(46), boxes(64, "lr"), shots(82), shots(100, "lr")),
      right(30, 35, coins(8, "rrrrr")),
      "fields",
      up(4, straight(26, sight(22))),
      down(4, straight(24, shots(4), coins(10, "mmmmm"))),
      left(30, 35, coins(8, "lllll"), bananas(20, 0.4)),
    ],
  },
  // A tractor has lost its oil. You start in front, and the coins weave round the puddles.
  {
    objective: seconds(92),
    playerStarts: 1,
    laps: 3,
    lap: [
      "fields",
      straight(44, coins(18, "rrrrr")),
      right(30, 25, boxes(4), coins(12, "rrr"), oil(16, -0.1)),
      straight(
        84,
        coins(4, "mm....ll....mm....rr....mm"),
        oil(5, 0.66),
        oil(17, 0),
        oil(29, -0.66),
        oil(41, 0),
        oil(53, 0.66),
        sight(70),
        boxes(72),
      ),
      "orchard",
      left(36, 35, coins(12, "llll")),
      straight(26, ramp(12, "m")),
    ],
  },
  // Over the haystacks: three ramps in a row climb across the road like stairs, towards the windmill.
  {
    objective: jumps(9),
    laps: 3,
    lap: [
      "fields",
      straight(104, coins(24, "lll"), ramp(42, "l"), ramp(62, "m"), ramp(82, "r"), sight(98)),
      right(36, 30, boxes(4), coins(14, "rrr")),
      "orchard",
      left(24, 35, coins(8, "rr")),
      straight(34, ramp(10, "l"), ramp(26, "r")),
      left(26, 25, boxes(12)),
    ],
  },
]);
