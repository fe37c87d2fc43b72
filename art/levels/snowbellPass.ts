import { snowbellPass } from "../worlds/snowbellPass/world.ts";
import { boxes, coins, down, drops, left, oil, ramp, right, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const snowbellPassRaces = series("Snowbell Pass", snowbellPass, [
  // Black ice lies where one would cut the bends, so the coins lead round the outside, close to the deep snow.
  {
    objective: topThree,
    pace: 169,
    laps: 3,
    lap: [
      "village",
      straight(54, coins(18, "rrrrr"), sight(38), boxes(48)),
      left(36, 40, coins(6, "m...rrrr"), oil(18, -0.66, -0.2)),
      "glacier",
      right(40, 45, coins(8, "m...llll"), oil(20, 0.66, 0.2)),
      "forest",
      straight(54, boxes(6), ramp(32, "m")),
      "village",
      left(36, 50, coins(6, "m...rrrr"), oil(18, -0.66, -0.2)),
    ],
  },
  // The toboggan run: a long way up, under the viaduct, and then down and down from bend to bend.
  {
    objective: seconds(89),
    laps: 2,
    lap: [
      "village",
      straight(50, coins(18, "lllll"), boxes(46)),
      "glacier",
      up(16, straight(100, coins(20, "ll"), sight(50), coins(54, "rrr"), boxes(80))),
      down(4, right(34, 45, coins(12, "rrrr"))),
      "forest",
      down(4, left(34, 50, coins(12, "llll"), oil(18, 0.2))),
      down(4, right(34, 55, coins(12, "rrrr"), oil(18, -0.2))),
      down(4, left(34, 60, coins(12, "llll"))),
      "village",
      straight(54, boxes(8), ramp(34, "m")),
    ],
  },
  // The snowball fight: ten karts on a short lap, with something to throw at every corner.
  {
    objective: takedowns(4),
    laps: 3,
    rivalCount: 9,
    items: ["shootable_1", "shootable_3", "dropable_1"],
    lap: [
      "village",
      straight(50, coins(18, "rrrrr"), sight(36), shots(46, "l")),
      "forest",
      right(30, 45, coins(10, "rrr"), drops(26, "mr")),
      "glacier",
      left(30, 45, coins(10, "ll"), shots(26, "r")),
      straight(40, ramp(16, "m")),
      "village",
      left(30, 40, coins(10, "lll"), drops(24, "r")),
    ],
  },
  // Ski jumping: a ramp hides behind the top of each hill, and players see its lane only from up there.
  {
    objective: jumps(7),
    laps: 3,
    lap: [
      "village",
      straight(46, coins(18, "rrrrr"), sight(36)),
      "glacier",
      up(3, straight(18, boxes(4))),
      down(2, straight(12, ramp(9, "l"))),
      straight(8),
      up(3, straight(18)),
      down(2, straight(14, ramp(10, "r"))),
      straight(6),
      down(4, left(26, 45, boxes(4), coins(12, "lll"))),
      up(3, straight(18)),
      down(2, straight(12, ramp(9, "r"), oil(10, -0.3))),
      straight(8),
      "forest",
      up(3, straight(18)),
      down(2, straight(16, ramp(11, "l"))),
      straight(2),
    ],
  },
]);
