import { lanternHarbour } from "../worlds/lanternHarbour/world.ts";
import {
  boxes,
  coins,
  down,
  glide,
  left,
  oil,
  ramp,
  right,
  shields,
  shots,
  sight,
  spikes,
  straight,
  up,
} from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const lanternHarbourRaces = series("Lantern Harbour", lanternHarbour, [
  // From quay to quay: the coins of each glide lead across the road, towards the next ramp.
  {
    objective: jumps(8),
    laps: 3,
    lap: [
      "quay",
      straight(100, glide(42, "rrmm"), sight(66), ramp(74, "l"), boxes(94)),
      "market",
      left(28, 45, coins(10, "ll")),
      right(24, 40),
      "quay",
      straight(62, glide(14, "llmm"), ramp(46, "r")),
      right(26, 35, boxes(10)),
    ],
  },
  // A crowd: eleven rivals fill the quays, but still only the best three places count.
  {
    objective: topThree,
    pace: 154,
    laps: 3,
    rivalCount: 11,
    lap: [
      "market",
      straight(64, coins(18, "rrrrr"), boxes(48), shields(58, "m")),
      left(30, 45, coins(10, "rrrr")),
      "quay",
      straight(66, boxes(4), coins(14, "mmmmm"), sight(36), ramp(46, "r")),
      right(36, 40, coins(12, "llll")),
      "market",
      left(24, 30, boxes(8), coins(14, "mmm")),
    ],
  },
  // Out and home: along the quays in wide sweeps and a glide, then back through the crooked lanes of the market.
  {
    objective: seconds(91),
    laps: 2,
    lap: [
      "quay",
      straight(56, coins(18, "rrrrr"), sight(44), boxes(50)),
      right(50, 30, coins(12, "rrr...m...r")),
      straight(64, glide(24, "mmll"), boxes(54)),
      "market",
      left(28, 50, coins(10, "lll"), oil(16, 0.1)),
      right(26, 55, coins(12, "rr"), spikes(14, -0.2)),
      up(4, left(26, 45, coins(12, "lll"))),
      down(4, right(28, 50, boxes(4), coins(14, "rr"))),
      left(26, 55, coins(12, "lll"), oil(16, 0.1)),
      "quay",
      straight(36, ramp(18, "r")),
    ],
  },
  // Smugglers keep to the wall: the shots lie at the very edge of the bends, the coins on the other side.
  {
    objective: takedowns(5),
    laps: 3,
    items: ["shootable_2", "shootable_3", "dropable_2", "shield_1"],
    lap: [
      "market",
      straight(54, coins(18, "lllll"), boxes(48, "lr")),
      left(32, 45, coins(12, "lll"), shots(16, "r")),
      right(32, 45, coins(14, "rrr"), shots(18, "l")),
      "quay",
      straight(60, coins(20, "mm...lll"), sight(36), oil(34, 0, 0.66)),
      right(40, 40, coins(16, "rrrr"), shots(20, "l")),
    ],
  },
]);
