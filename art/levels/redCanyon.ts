import { redCanyon } from "../worlds/redCanyon/world.ts";
import { boxes, coins, down, left, oil, ramp, right, shots, sight, spikes, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const redCanyonRaces = series("Red Canyon", redCanyon, [
  // A long dry climb leads to the stone arch. A chain of coins behind it carries the boost down to the bottom.
  {
    objective: seconds(89),
    laps: 3,
    lap: [
      "town",
      straight(50, coins(18, "rrr"), boxes(46)),
      "desert",
      up(5, right(36, 35, coins(16, "rr"))),
      up(5, straight(30, sight(28))),
      down(10, straight(70, coins(4, "mmmmm..m..rr..r...mm..m...ll..l"))),
      left(34, 45, boxes(6), coins(14, "lll"), oil(18, 0.2)),
    ],
  },
  // A ramp hides behind each sharp bend, always on the inside, while the bend pushes you outwards.
  {
    objective: jumps(5),
    laps: 3,
    lap: [
      "desert",
      straight(50, coins(18, "lllll"), boxes(46)),
      left(28, 50, coins(16, "l...l")),
      straight(26, ramp(6, "l")),
      right(28, 50, coins(16, "r...r")),
      straight(40, ramp(6, "r"), sight(26), boxes(30)),
      "town",
      left(28, 55, coins(16, "l...l")),
      straight(20, ramp(6, "l")),
    ],
  },
  // Hairpins: between two walls of rock there is no time to take both the box and the coins.
  {
    objective: topThree,
    pace: 150,
    laps: 3,
    lap: [
      "desert",
      straight(50, coins(18, "rrrrr"), boxes(46)),
      right(28, 60, coins(10, "rrrr"), boxes(14, "l")),
      left(28, 60, coins(12, "llll"), boxes(16, "r")),
      straight(58, ramp(34, "m"), sight(37)),
      "town",
      left(28, 60, coins(10, "llll"), boxes(14, "r")),
      right(28, 60, coins(12, "rrrr"), oil(16, -0.3)),
    ],
  },
  // The gold mine: each box lies in a gap between spikes, and holds something to throw.
  {
    objective: takedowns(6),
    laps: 3,
    items: ["dropable_2", "shootable_2", "shootable_3", "shield_1"],
    lap: [
      "town",
      straight(64, coins(18, "lllll"), shots(50, "m"), spikes(50, -0.66, 0.66)),
      "desert",
      down(6, left(36, 40, coins(10, "lll"))),
      straight(44, shots(12, "l"), spikes(12, 0), sight(28), shots(36, "r"), spikes(36, 0)),
      up(6, right(40, 40, coins(12, "rrrrr"))),
      "town",
      straight(32, boxes(14), coins(22, "mm")),
    ],
  },
]);
