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

export const lanternHarbourRaces = series(lanternHarbour, [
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
  // Everybody has come: eleven rivals crowd the quays, and still only the best three count.
  {
    objective: topThree,
    pace: 148,
    laps: 3,
    rivalCount: 11,
    lap: [
      "market",
      straight(64, coins(18, "mmmmm"), boxes(48), shields(58, "m")),
      left(30, 45, coins(10, "rrrr")),
      "quay",
      straight(66, boxes(4), coins(14, "mmmmm"), sight(36), ramp(46, "r")),
      right(36, 40, coins(12, "llll")),
      "market",
      left(24, 30, boxes(8), coins(14, "mmm")),
    ],
  },
  // Once round the whole harbour: a single lap, so long that nobody knows the next bend.
  {
    objective: seconds(89),
    laps: 1,
    lap: [
      "quay",
      straight(60, coins(18, "mmmmm"), sight(44), boxes(50)),
      right(60, 30, coins(14, "rrr...m...r")),
      straight(40, ramp(24, "m")),
      "market",
      left(30, 50, coins(10, "lll"), oil(16, 0.1)),
      right(30, 50, coins(12, "rr")),
      up(6, straight(40, boxes(6), coins(14, "mmmmm"))),
      down(6, right(60, 35, coins(12, "rrrrr"), oil(30, -0.3))),
      "quay",
      straight(80, glide(24, "mmll"), sight(52), boxes(62)),
      left(60, 40, coins(14, "lllll")),
      "market",
      right(26, 55, coins(10, "rr"), spikes(14, -0.2)),
      left(26, 55, coins(12, "lll")),
      straight(48, boxes(8), ramp(32, "r")),
      up(3, left(30, 30)),
      down(3, straight(30, coins(4, "ll...mmm"), oil(6, 0.3))),
      "quay",
      right(40, 40, coins(14, "rrrrr")),
      straight(40, sight(26), coins(12, "mmmmm")),
    ],
  },
  // Smugglers keep to the wall: the shots lie at the very edge of the bends, the coins on the other side.
  {
    objective: takedowns(5),
    laps: 3,
    items: ["shootable_2", "shootable_3", "dropable_2", "shield_1"],
    lap: [
      "market",
      straight(54, coins(18, "mmmmm"), boxes(48, "lr")),
      left(32, 45, coins(12, "lll"), shots(16, "r")),
      right(32, 45, coins(14, "rrr"), shots(18, "l")),
      "quay",
      straight(60, coins(12, "mmmmm"), sight(36), oil(40, 0, 0.66)),
      right(40, 40, coins(16, "rrrr"), shots(20, "l")),
    ],
  },
]);
