import { redCanyon } from "../worlds/redCanyon/world.ts";
import {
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

export const redCanyonRaces = series(redCanyon, [
  // Up to the stone arch, and down behind it on a chain of coins that carries the boost to the bottom.
  {
    objective: seconds(85),
    laps: 3,
    rivals: [137, 145],
    lap: [
      "town",
      straight(50, coins(24, "mm"), boxes(46)),
      "desert",
      up(8, right(50, 25, coins(16, "rrr"))),
      straight(20, sight(10)),
      down(8, straight(60, coins(0, "mmmm..rr..m..ll..m..rr"))),
      left(40, 40, boxes(8), coins(16, "lll"), oil(18, 0.2)),
    ],
  },
  // Behind each sharp bend hides a ramp, always on the inside.
  {
    objective: jumps(6),
    laps: 3,
    rivals: [138, 146],
    lap: [
      "desert",
      straight(50, coins(24, "mmm"), boxes(46)),
      left(30, 50, coins(8, "r")),
      straight(30, ramp(2, "l"), coins(14, "m..ll")),
      right(30, 50, coins(8, "l")),
      straight(40, ramp(2, "r"), sight(16), boxes(20), coins(26, "m..rr")),
      "town",
      left(30, 50, coins(8, "r")),
      straight(20, ramp(2, "l")),
    ],
  },
  // Hairpins: between two walls of rock there is no time for a box and the coins as well.
  {
    objective: topThree,
    laps: 3,
    rivals: [137, 145],
    lap: [
      "desert",
      straight(60, coins(24, "mmm"), boxes(46, "lr")),
      right(30, 60, coins(10, "rrrr"), boxes(16, "l")),
      left(30, 60, coins(10, "llll"), boxes(16, "r")),
      straight(40, coins(4, "mmmm"), sight(14), ramp(20, "m")),
      "town",
      left(30, 60, coins(10, "llll"), boxes(16, "r")),
      right(30, 60, coins(10, "rrrr"), oil(18, -0.3)),
    ],
  },
  // Somebody has mined the road, and the boxes hold more of the same.
  {
    objective: takedowns(5),
    laps: 3,
    rivals: [145, 153],
    items: ["dropable_2", "shootable_2", "shootable_3", "shield_1"],
    lap: [
      "town",
      straight(70, coins(24, "mmm"), shots(46), bombs(60, -0.3, 0.3)),
      "desert",
      up(4, left(40, 35, coins(12, "llll"), shots(26, "r"))),
      straight(30, sight(10), bombs(14, 0.66), coins(16, "mm")),
      down(4, right(40, 35, coins(12, "rrrr"), shots(26, "l"))),
      straight(30, spikes(8, 0), shots(20)),
    ],
  },
]);
