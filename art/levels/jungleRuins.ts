import { jungleRuins } from "../worlds/jungleRuins/world.ts";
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

export const jungleRuinsRaces = series(jungleRuins, [
  // The temple shows its teeth: rows of spikes leave one lane open, and the coins know which.
  {
    objective: topThree,
    laps: 3,
    rivals: [140, 149],
    lap: [
      "ruins",
      straight(
        70,
        coins(24, "mmm..ll"),
        spikes(40, 0, 0.66),
        boxes(50),
        coins(58, "rr"),
        sight(60),
        spikes(66, -0.66, 0),
      ),
      left(40, 40, coins(12, "llll")),
      "thicket",
      straight(50, coins(4, "mm"), spikes(10, -0.66, 0.66), boxes(22), ramp(34, "m")),
      right(50, 40, coins(12, "rrrrr"), spikes(30, -0.66, 0)),
    ],
  },
  // Monkeys have eaten here: a banana lies on every good line, and the boxes hold more of them.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: [146, 154],
    items: ["dropable_1", "shootable_1", "shootable_3", "shield_1"],
    lap: [
      "thicket",
      straight(60, coins(24, "mmm"), shots(46), bananas(56, 0)),
      right(40, 40, coins(12, "rrrr"), bananas(16, 0.2), bananas(26, -0.3)),
      "ruins",
      straight(40, shots(4, "lr"), coins(10, "mmm"), sight(20), bananas(22, -0.66, 0.66)),
      left(40, 40, coins(12, "llll"), bananas(16, -0.2), bananas(26, 0.3)),
      straight(30, shots(6, "lr"), boxes(20, "m")),
    ],
  },
  // Two snakes: the long one is safe; the short one is fat, and winds between spikes.
  {
    objective: seconds(82),
    laps: 3,
    rivals: [141, 149],
    lap: [
      "ruins",
      straight(
        70,
        coins(22, "mm"),
        coins(30, "l...l...l...l"),
        coins(32, "rrrrrr"),
        spikes(34, 0.2),
        spikes(42, 0.95),
        boxes(60),
        sight(64),
      ),
      left(40, 40, coins(12, "lll"), oil(24, 0.2)),
      "thicket",
      straight(50, coins(4, "rr...ll"), spikes(12, -0.3), ramp(34, "l")),
      right(50, 40, coins(12, "rrrr"), boxes(40)),
    ],
  },
  // From vine to vine: glide, land, jump, glide. Whoever misses one runs on the ground for the rest of the lap.
  {
    objective: jumps(9),
    laps: 3,
    rivals: [141, 149],
    lap: [
      "thicket",
      straight(110, coins(24, "mm"), glide(42, "mmll"), ramp(60, "l"), glide(72, "rmml"), ramp(92, "l")),
      "ruins",
      up(4, left(40, 40, boxes(4), coins(12, "llll"))),
      down(4, right(40, 40, coins(12, "rrrr"), oil(24, -0.2))),
      straight(20, sight(2), ramp(4, "l")),
    ],
  },
]);
