import {
  bananas,
  boxes,
  coins,
  down,
  glide,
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
import { jungleRuins } from "./standIns.ts";

export const jungleRuinsRaces = series(jungleRuins, [
  // The temple shows its teeth: rows of spikes leave one lane open, and the coins know which.
  {
    objective: topThree,
    laps: 3,
    rivals: { speeds: [140, 149] },
    lap: [
      straight(
        70,
        coins(24, "mmm..ll"),
        spikes(40, 0, 0.66),
        boxes(52),
        coins(56, "rr"),
        spikes(64, -0.66, 0),
      ),
      left(40, 40, coins(12, "llll")),
      straight(50, sight(10), coins(4, "mm"), spikes(10, -0.66, 0.66), boxes(22), ramp(34, "m")),
      right(50, 40, coins(12, "rrrrr"), spikes(30, -0.66, 0)),
    ],
  },
  // Monkeys have eaten here: bananas lie on every good line, and each box holds another one or a shot.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: { speeds: [146, 154] },
    items: ["dropable_1", "shootable_1", "shootable_3", "shield_1"],
    lap: [
      straight(60, coins(24, "mmm"), shots(46), bananas(56, 0)),
      right(40, 40, coins(12, "rrrr"), bananas(16, 0.2), bananas(26, -0.3)),
      straight(40, shots(4, "lr"), coins(10, "mmm"), sight(10), bananas(22, -0.66, 0.66)),
      left(40, 40, coins(12, "llll"), bananas(16, -0.2), bananas(26, 0.3)),
      straight(30, shots(6, "lr"), boxes(20, "m")),
    ],
  },
  // Two snakes: the long one is safe, the short one is fat and winds between spikes.
  {
    objective: seconds(82),
    laps: 3,
    rivals: { speeds: [141, 149] },
    lap: [
      straight(
        70,
        coins(22, "mm"),
        coins(30, "ll.ll.ll.ll"),
        coins(32, "rrrrrrrr"),
        spikes(40, 0.25),
        spikes(46, 0.95),
        boxes(56),
      ),
      left(40, 40, coins(12, "llll"), oil(24, 0.2)),
      straight(50, sight(10), coins(4, "mm..rr..mm..ll"), spikes(12, -0.4), spikes(24, 0.4), ramp(38, "l")),
      right(50, 40, coins(12, "rrrrrr"), boxes(40)),
    ],
  },
  // From vine to vine: glide, land, jump, glide. Whoever misses one runs on the ground until the next lap.
  {
    objective: jumps(9),
    laps: 3,
    rivals: { speeds: [141, 149] },
    lap: [
      straight(
        120,
        coins(24, "mm"),
        glide(42, "mmll"),
        ramp(62, "l"),
        glide(74, "lmmr"),
        ramp(96, "r"),
        boxes(108),
      ),
      up(4, left(40, 40, coins(12, "llll"), sight(20))),
      down(4, right(40, 40, coins(12, "rrrr"), oil(24, -0.2))),
      straight(20, ramp(4, "l")),
    ],
  },
]);
