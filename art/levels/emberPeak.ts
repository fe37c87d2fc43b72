import { emberPeak } from "../worlds/emberPeak/world.ts";
import {
  bombs,
  boxes,
  coins,
  down,
  drops,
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
    lap: [
      "shore",
      straight(
        84,
        coins(18, "m.m...r.r...m...l.l...m.m"),
        spikes(32, -0.05),
        sight(44),
        spikes(52, 0.05),
        boxes(76),
      ),
      left(34, 50, coins(10, "l.l.l.l"), spikes(16, 0.1)),
      "crystals",
      up(4, straight(30, coins(10, "m...r.r"))),
      down(4, straight(32, coins(6, "m...l.l"), spikes(16, 0.05))),
      "causeway",
      right(40, 50, coins(14, "r.r.r"), spikes(18, -0.1), boxes(34)),
    ],
  },
  // Over the crater: through the fire gate into a long glide, then down the far side from ledge to ledge.
  {
    objective: jumps(9),
    laps: 3,
    lap: [
      "shore",
      straight(44, coins(18, "rrrrr")),
      up(6, right(36, 45, boxes(4), bombs(22, 0.2))),
      "crystals",
      up(4, straight(26, sight(20), glide(22, "llmm"))),
      straight(20),
      "causeway",
      down(4, straight(24, ramp(2, "r"))),
      down(3, straight(20, bombs(1, 0.1), ramp(2, "l"))),
      down(3, right(24, 40, ramp(0, "r"))),
      "shore",
      left(26, 50, boxes(14)),
    ],
  },
  // The pack hunts you: you start in front, with nothing to throw back but what you drop behind you.
  {
    objective: topThree,
    pace: 188,
    laps: 3,
    playerStarts: 1,
    items: ["shootable_1", "shootable_2", "dropable_0", "dropable_2", "shield_1"],
    lap: [
      "shore",
      straight(56, coins(18, "lllll"), drops(48, "lr"), shields(48, "m")),
      left(28, 55, coins(10, "llll"), oil(16, 0.1)),
      right(28, 55, coins(12, "rrr")),
      "crystals",
      straight(64, boxes(6), coins(14, "mmm"), spikes(18, -0.66, 0.66), ramp(42, "m"), sight(45)),
      "causeway",
      right(40, 45, coins(12, "rrrrr"), oil(20, -0.1), shields(34, "l"), drops(34, "r")),
    ],
  },
  // It rains stones: bombs lie on both sides of the few boxes, and whoever clears the way for the others pays for it.
  {
    objective: takedowns(6),
    laps: 2,
    items: ["dropable_2", "shootable_2", "shootable_3"],
    lap: [
      "crystals",
      straight(70, coins(18, "rrrrr"), shots(52, "m"), bombs(52, -0.5, 0.5)),
      up(5, right(36, 50, coins(12, "rrr"))),
      down(5, left(36, 50, shots(18, "l"), bombs(18, -0.1))),
      "causeway",
      straight(80, coins(10, "mmmmm"), sight(36), shots(48, "r"), bombs(48, 0.1), ramp(66, "m")),
      left(30, 60, coins(10, "lll")),
      right(30, 60, shots(16, "r"), bombs(16, 0.1)),
      "crystals",
      straight(58, coins(10, "mmmm"), shots(36, "m"), bombs(36, -0.5, 0.5)),
    ],
  },
]);
