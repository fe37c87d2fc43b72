import { snowbellPass } from "../worlds/snowbellPass/world.ts";
import { boxes, coins, down, left, oil, ramp, right, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const snowbellPassRaces = series(snowbellPass, [
  // Black ice lies where one would cut the bends, so the coins lead round the outside.
  {
    objective: topThree,
    laps: 3,
    rivals: [139, 147],
    lap: [
      "village",
      straight(60, coins(24, "mmm"), sight(40), boxes(46)),
      left(40, 35, coins(8, "mm..rrr"), oil(18, -0.66, -0.2)),
      "glacier",
      straight(20, coins(4, "mmm")),
      right(40, 40, coins(8, "mm..lll"), oil(18, 0.66, 0.2)),
      straight(30, boxes(4), ramp(14, "m")),
      left(30, 40, coins(6, "m..rrr"), oil(14, -0.5)),
    ],
  },
  // The toboggan run: a long way up, and then down and down from bend to bend.
  {
    objective: seconds(84),
    laps: 2,
    rivals: [140, 148],
    lap: [
      "village",
      straight(50, coins(24, "mmm"), boxes(46)),
      "glacier",
      up(12, straight(80, coins(10, "ll"), sight(30), coins(40, "rr"), boxes(60))),
      down(4, right(40, 45, coins(4, "rrrrr"))),
      down(4, left(40, 45, coins(4, "lllll"), oil(20, 0.2))),
      down(4, right(40, 45, coins(4, "rrrrr"), oil(20, -0.2))),
      "village",
      left(40, 35, coins(4, "lllll")),
      straight(30, boxes(4), sight(10), ramp(16, "m")),
    ],
  },
  // The snowball fight: something to throw at every corner, for everybody.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: [146, 154],
    items: ["shootable_1", "shootable_2", "shootable_3", "dropable_1"],
    lap: [
      "village",
      straight(60, coins(24, "mmm"), sight(40), shots(46, "lr")),
      right(40, 35, coins(12, "rrrr"), boxes(34, "m")),
      "glacier",
      straight(30, shots(10, "l"), coins(16, "mm")),
      left(40, 35, coins(12, "llll"), boxes(34, "m")),
      straight(30, shots(10, "r"), ramp(20, "m")),
    ],
  },
  // Ski-jumping: each hill ends in a ramp, and only from its top does one see in which lane.
  {
    objective: jumps(6),
    laps: 3,
    rivals: [140, 148],
    lap: [
      "village",
      straight(50, coins(24, "mmm"), boxes(46)),
      "glacier",
      up(5, straight(30, coins(10, "m"))),
      down(5, straight(30, ramp(12, "l"))),
      up(5, straight(30, sight(10), boxes(14))),
      down(5, straight(30, ramp(12, "r"), oil(22, -0.66))),
      "village",
      left(40, 35, coins(12, "llll")),
      straight(20, ramp(6, "r")),
    ],
  },
]);
