import { emberPeak } from "../worlds/emberPeak/world.ts";
import {
  bombs,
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

export const emberPeakRaces = series(emberPeak, [
  // Stepping stones: single coins between points of rock. Each one counts, and so does each scratch.
  {
    objective: seconds(83),
    laps: 3,
    rivals: [143, 151],
    lap: [
      "shore",
      straight(
        80,
        coins(24, "m.m.r.r.m.m.l.l.m.m.r.r"),
        spikes(34, -0.2),
        spikes(42, 0.4),
        spikes(52, -0.2),
        boxes(74),
      ),
      left(40, 45, coins(10, "l.l.l.l.l"), spikes(20, 0.1)),
      "crystals",
      up(4, straight(30, sight(14), coins(4, "m.m.r.r"))),
      down(4, straight(30, coins(2, "m.m.l.l"), spikes(8, 0.4))),
      right(40, 50, coins(10, "r.r.r.r.r"), spikes(20, -0.1), boxes(34)),
    ],
  },
  // Over the crater: a long glide, and bombs on the rim for those who come down too early.
  {
    objective: jumps(8),
    laps: 3,
    rivals: [143, 151],
    lap: [
      "shore",
      straight(50, coins(24, "mm"), boxes(46)),
      up(8, right(50, 35, coins(12, "rrrr"), bombs(30, -0.2))),
      "crystals",
      straight(30, sight(6), glide(10, "rmml")),
      down(8, straight(50, ramp(4, "l"), bombs(12, 0, 0.66), ramp(20, "r"), boxes(36))),
      left(40, 50, coins(12, "llll")),
      straight(20, ramp(2, "m")),
    ],
  },
  // The pack hunts you: you start in front, and everything that they fire comes from behind.
  {
    objective: topThree,
    laps: 3,
    rivals: [146, 154],
    playerStarts: 1,
    items: ["shootable_1", "shootable_1", "shootable_2", "dropable_0", "dropable_2", "shield_1"],
    lap: [
      "shore",
      straight(60, coins(24, "mmm"), boxes(46, "lr"), shields(46)),
      left(40, 45, coins(12, "llll"), oil(22, 0)),
      "crystals",
      straight(50, boxes(4), coins(12, "mm..rr"), spikes(18, -0.3), sight(24), ramp(32, "r")),
      right(40, 45, coins(12, "rrrr"), oil(22, 0)),
      straight(30, shields(4, "l"), boxes(4, "r"), coins(12, "mmm")),
    ],
  },
  // It rains stones: bombs lie everywhere, and whoever clears the road for the others pays for it.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: [147, 155],
    items: ["dropable_2", "dropable_2", "shootable_2", "shootable_3"],
    lap: [
      "crystals",
      straight(60, coins(24, "mmm"), shots(46, "lr"), bombs(46, 0), bombs(56, -0.4, 0.4)),
      right(40, 45, coins(12, "rrrr"), bombs(18, 0.1), bombs(28, -0.4)),
      "shore",
      straight(50, shots(6, "m"), bombs(14, -0.66, 0.2), coins(16, "rr..mm"), sight(24), shots(38, "l")),
      left(40, 45, coins(12, "llll"), bombs(18, -0.1), bombs(28, 0.4)),
      straight(20, shots(4, "r")),
    ],
  },
]);
