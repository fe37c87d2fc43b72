import { sandyBay } from "../worlds/sandyBay/world.ts";
import { boxes, coins, down, glide, left, oil, ramp, right, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const sandyBayRaces = series(sandyBay, [
  // Plain and kind: a long beach, one bend to each side, and coins wherever the road goes.
  {
    objective: topThree,
    laps: 3,
    rivals: [128, 134],
    lap: [
      "beach",
      straight(60, coins(24, "mmmmm"), sight(44), boxes(52)),
      right(40, 20, coins(14, "rrrr")),
      "village",
      straight(30, ramp(10, "m")),
      left(40, 20, coins(14, "llll")),
      straight(30, boxes(4), coins(14, "mmm")),
    ],
  },
  // A snake of coins: whoever swings along with it hardly ever stops boosting.
  {
    objective: seconds(86),
    laps: 3,
    rivals: [128, 136],
    lap: [
      "village",
      straight(70, coins(22, "mmm..rrr..m..lll..m..rr"), boxes(60)),
      left(40, 25, coins(12, "lll..m..rr")),
      "beach",
      straight(30, coins(4, "m..lll"), sight(20)),
      right(40, 25, boxes(6), coins(14, "rrr..m..ll")),
      straight(20, coins(4, "m..rrr")),
    ],
  },
  // Coins on the one side, boxes on the other: get away, or stay and shoot.
  {
    objective: takedowns(3),
    laps: 3,
    rivals: [140, 148],
    lap: [
      "beach",
      straight(60, coins(24, "mmm"), shots(48, "l"), coins(46, "rrr")),
      left(40, 30, coins(12, "rrrr"), shots(20, "l")),
      straight(30, boxes(6), sight(22)),
      "village",
      right(40, 30, coins(12, "llll"), shots(20, "r")),
      straight(30, shots(10, "r"), coins(8, "lll")),
    ],
  },
  // The long jump over the bay.
  {
    objective: jumps(5),
    laps: 3,
    rivals: [132, 140],
    lap: [
      "village",
      straight(60, coins(24, "mmm"), ramp(46, "m")),
      right(40, 25, boxes(6), coins(14, "rrrr"), oil(26, -0.4)),
      "beach",
      up(4, straight(30, sight(20), coins(14, "mmm"))),
      down(4, straight(40, glide(4, "mmll"))),
      left(40, 25, boxes(6), ramp(22, "l")),
    ],
  },
]);
