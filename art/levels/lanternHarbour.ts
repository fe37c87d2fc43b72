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
import { lanternHarbour } from "./standIns.ts";

export const lanternHarbourRaces = series(lanternHarbour, [
  // From quay to quay: whoever steers while gliding lands before the next ramp.
  {
    objective: jumps(8),
    laps: 3,
    rivals: { speeds: [140, 148] },
    lap: [
      straight(100, coins(24, "mm"), glide(44, "mmrr"), ramp(64, "r"), boxes(76), ramp(90, "l")),
      left(40, 35, coins(12, "llll"), sight(20)),
      straight(30, ramp(10, "r"), coins(20, "m.ll")),
      right(40, 35, coins(12, "rrrr"), boxes(30)),
    ],
  },
  // Everybody has come: ten rivals crowd the narrow quays, and only the best three count.
  {
    objective: topThree,
    laps: 3,
    rivals: { speeds: [132, 144], count: 10 },
    lap: [
      straight(60, coins(24, "mmm"), boxes(48), coins(52, "ll")),
      left(40, 40, coins(12, "llll")),
      straight(40, boxes(4), coins(10, "mmmm"), ramp(24, "r"), sight(20)),
      right(50, 40, coins(14, "rrrrr"), boxes(40)),
    ],
  },
  // The lighthouse blinks once: a single lap, so long that nobody has seen the next bend before.
  {
    objective: seconds(84),
    laps: 1,
    rivals: { speeds: [139, 147] },
    lap: [
      straight(60, coins(22, "mmm..rrr"), boxes(50)),
      right(60, 30, coins(14, "rrrrr..mm")),
      straight(40, coins(4, "ll..mm"), ramp(24, "m")),
      left(40, 50, coins(14, "llll"), oil(24, 0.1)),
      up(4, straight(40, boxes(6), coins(12, "mm..rrr"))),
      down(4, right(60, 35, coins(12, "rrrrr"), oil(30, -0.3))),
      straight(60, sight(10), glide(14, "mllm"), boxes(40)),
      left(60, 40, coins(14, "llllll")),
      right(40, 50, coins(14, "rrrr"), spikes(20, -0.2)),
      straight(60, coins(4, "mm..ll..m..rr"), boxes(34), ramp(46, "r")),
      up(3, left(40, 30, coins(12, "llll"))),
      down(3, straight(40, coins(4, "lll..m..rrr"), oil(10, 0.3))),
      right(60, 40, coins(14, "rrrrr"), boxes(46)),
      straight(30, coins(4, "mmmm")),
    ],
  },
  // The smugglers' lane: shields in the middle, cannon balls at the edges. Who takes what?
  {
    objective: takedowns(5),
    laps: 3,
    rivals: { speeds: [146, 154] },
    items: ["shootable_2", "shootable_3", "dropable_2", "shield_1"],
    lap: [
      straight(60, coins(24, "mmm"), shots(46, "lr"), shields(46, "m")),
      left(40, 40, coins(12, "llll")),
      straight(50, shots(4, "r"), shields(4, "l"), sight(16), coins(14, "mmmm"), oil(30, 0, 0.66)),
      right(40, 40, coins(12, "rrrr")),
      straight(30, shots(4, "lr"), coins(14, "mmm")),
    ],
  },
]);
