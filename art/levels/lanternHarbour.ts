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
  // From quay to quay: whoever steers while gliding comes down in front of the next ramp.
  {
    objective: jumps(8),
    laps: 3,
    rivals: [140, 148],
    lap: [
      "quay",
      straight(100, coins(24, "mm"), glide(44, "mmrr"), ramp(64, "r"), sight(76), ramp(80, "l")),
      left(40, 35, boxes(4), coins(12, "llll")),
      "market",
      straight(30, ramp(10, "r"), coins(20, "m.ll")),
      right(40, 35, coins(12, "rrrr"), boxes(30)),
    ],
  },
  // Everybody has come: ten rivals crowd the narrow quays, and still only the best three count.
  {
    objective: topThree,
    laps: 3,
    rivals: [132, 144],
    rivalCount: 10,
    lap: [
      "market",
      straight(60, coins(24, "mmm"), boxes(48), coins(52, "ll")),
      left(40, 40, coins(12, "llll")),
      "quay",
      straight(40, boxes(4), coins(10, "mmmm"), sight(20), ramp(24, "r")),
      right(50, 40, coins(14, "rrrrr"), boxes(40)),
    ],
  },
  // A single lap, so long that nobody knows the next bend.
  {
    objective: seconds(84),
    laps: 1,
    rivals: [139, 147],
    lap: [
      "quay",
      straight(60, coins(22, "mmm..rrr"), boxes(50)),
      right(60, 30, coins(14, "rrrr")),
      straight(40, coins(4, "ll"), sight(12), ramp(24, "m")),
      left(40, 50, coins(14, "llll"), oil(24, 0.1)),
      up(4, straight(40, boxes(6), coins(12, "mm..rrr"))),
      "market",
      down(4, right(60, 35, coins(12, "rrrr"), oil(30, -0.3))),
      straight(60, glide(14, "mllm"), boxes(40)),
      left(60, 40, coins(14, "llll")),
      right(40, 50, coins(14, "rrr"), spikes(20, -0.2)),
      "quay",
      straight(60, coins(4, "ll..m..rr"), sight(30), boxes(34), ramp(46, "r")),
      up(3, left(40, 30, coins(12, "llll"))),
      down(3, straight(40, coins(4, "ll..m..rr"), oil(10, 0.3))),
      right(60, 40, coins(14, "rrrr"), boxes(46)),
      straight(20),
    ],
  },
  // The smugglers' lane: shields in the middle, cannon balls at the edges. Who takes what?
  {
    objective: takedowns(5),
    laps: 3,
    rivals: [146, 154],
    items: ["shootable_2", "shootable_3", "dropable_2", "shield_1"],
    lap: [
      "market",
      straight(60, coins(24, "mmm"), shots(46, "lr"), shields(46)),
      left(40, 40, coins(12, "llll"), shots(30, "r")),
      "quay",
      straight(50, shots(4, "r"), shields(4, "l"), coins(14, "mmm"), sight(20), oil(30, 0, 0.66)),
      right(40, 40, coins(12, "rrrr")),
      straight(30, shots(4, "lr"), coins(14, "mmm")),
    ],
  },
]);
