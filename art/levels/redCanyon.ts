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
    rivals: { speeds: [137, 145] },
    lap: [
      straight(50, coins(24, "mm"), boxes(46)),
      up(8, right(50, 25, coins(16, "rrr"))),
      straight(20, sight(8), coins(8, "m")),
      down(8, straight(60, coins(0, "mmmm..rrr..m..lll..m..rrrr"))),
      left(40, 40, boxes(8), coins(16, "lll"), oil(18, 0.2)),
    ],
  },
  // Behind each sharp bend hides a ramp, always on the inside.
  {
    objective: jumps(7),
    laps: 3,
    rivals: { speeds: [138, 146] },
    lap: [
      straight(50, coins(24, "mmm"), boxes(46)),
      left(30, 50, coins(10, "lll")),
      straight(30, ramp(2, "l"), coins(14, "m..rr")),
      right(30, 50, coins(10, "rrr")),
      straight(40, ramp(2, "r"), sight(14), boxes(20), coins(26, "m..ll")),
      left(30, 50),
      straight(20, ramp(2, "l")),
    ],
  },
  // Hairpins: between two walls of rock there is no time for a box and the coins as well.
  {
    objective: topThree,
    laps: 3,
    rivals: { speeds: [137, 145] },
    lap: [
      straight(60, coins(24, "mmm"), boxes(46, "lr")),
      right(30, 60, coins(10, "rrrr"), boxes(16, "l")),
      left(30, 60, coins(10, "llll"), boxes(16, "r")),
      straight(40, sight(10), coins(4, "mmmmm"), ramp(18, "m")),
      left(30, 60, coins(10, "llll"), boxes(16, "r")),
      right(30, 60, coins(10, "rrrr"), oil(18, -0.3)),
    ],
  },
  // Somebody has mined the road, and the boxes hold more of the same.
  {
    objective: takedowns(5),
    laps: 3,
    rivals: { speeds: [145, 153] },
    items: ["dropable_2", "shootable_2", "shootable_3", "shield_1"],
    lap: [
      straight(70, coins(24, "mmm"), shots(46), bombs(60, -0.3, 0.3)),
      up(4, left(40, 35, coins(12, "llll"), shots(26, "r"))),
      straight(30, sight(6), bombs(12, 0.66), coins(8, "mm..l")),
      down(4, right(40, 35, coins(12, "rrrr"), shots(26, "l"))),
      straight(40, spikes(8, 0), shots(20), coins(26, "mmm")),
    ],
  },
]);
