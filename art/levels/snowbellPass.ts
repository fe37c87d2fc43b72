import { snowbellPass } from "../worlds/snowbellPass/world.ts";
import { boxes, coins, down, left, oil, ramp, right, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const snowbellPassRaces = series(snowbellPass, [
  // Black ice lies where one would cut the bends, so the coins lead round the outside.
  {
    objective: topThree,
    laps: 3,
    rivals: { speeds: [139, 147] },
    lap: [
      straight(60, coins(24, "mmm"), boxes(46), sight(20)),
      left(40, 35, coins(8, "mm..rrrr"), oil(18, -0.66, -0.2)),
      straight(20, coins(4, "mmm")),
      "glacier",
      right(40, 40, coins(8, "mm..llll"), oil(18, 0.66, 0.2)),
      straight(30, boxes(4), ramp(14, "m")),
      left(30, 40, coins(6, "m..rrrr"), oil(14, -0.5)),
      "village",
    ],
  },
  // The toboggan run: a slow way up, and then down and down from bend to bend.
  {
    objective: seconds(84),
    laps: 2,
    rivals: { speeds: [140, 148] },
    lap: [
      straight(50, coins(24, "mmm"), boxes(46), sight(20)),
      "glacier",
      up(12, straight(80, coins(10, "ll"), coins(40, "rr"), boxes(60))),
      down(4, right(40, 45, coins(4, "rrrrrr..m"))),
      down(4, left(40, 45, coins(4, "llllll..m"), oil(20, 0.2))),
      down(4, right(40, 45, coins(4, "rrrrrr..m"), oil(20, -0.2))),
      "village",
      left(40, 35, coins(4, "llllll")),
      straight(30, boxes(4), ramp(16, "m")),
    ],
  },
  // The snowball fight: something to throw on every corner, for everybody.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: { speeds: [146, 154] },
    items: ["shootable_1", "shootable_2", "shootable_3", "dropable_1"],
    lap: [
      straight(60, coins(24, "mmm"), shots(46, "lr"), sight(20)),
      right(40, 35, coins(12, "rrrr"), boxes(34, "m")),
      "glacier",
      straight(30, shots(10, "l"), coins(16, "mm")),
      left(40, 35, coins(12, "llll"), boxes(34, "m")),
      straight(30, shots(10, "r"), ramp(20, "m")),
      "village",
    ],
  },
  // Ski-jumping: each hill ends in a ramp, and its lane shows only from the top.
  {
    objective: jumps(9),
    laps: 3,
    rivals: { speeds: [140, 148] },
    lap: [
      straight(50, coins(24, "mmm"), boxes(46), sight(20)),
      "glacier",
      up(5, straight(30, coins(10, "m"))),
      down(5, straight(40, ramp(22, "l"))),
      up(5, straight(30, boxes(10))),
      down(5, straight(40, ramp(22, "r"), oil(32, -0.66))),
      "village",
      left(40, 35, coins(12, "llll")),
      straight(20, ramp(6, "m")),
    ],
  },
]);
