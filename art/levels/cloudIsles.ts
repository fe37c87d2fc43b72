import { cloudIsles } from "../worlds/cloudIsles/world.ts";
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
  wideGlide,
} from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const cloudIslesRaces = series(cloudIsles, [
  // From isle to isle: two long flights, and between them ramps on the very rim of the bends.
  {
    objective: jumps(11),
    laps: 3,
    lap: [
      "meadow",
      straight(66, glide(40, "llmm"), sight(62)),
      "heights",
      up(3, left(20, 60, ramp(2, "r"))),
      down(3, right(22, 60, spikes(6, 0), ramp(7, "l"))),
      straight(26, ramp(1, "r"), boxes(22)),
      up(4, right(26, 50)),
      down(4, straight(36, glide(3, "rrmm"))),
      "orchard",
      right(24, 45, boxes(14)),
    ],
  },
  // Thunder: eight boxes in the whole race, each in a spot that is hard to reach, and hardly a shot to waste.
  {
    objective: takedowns(6),
    laps: 2,
    items: ["shootable_1", "shootable_3", "dropable_0"],
    lap: [
      "heights",
      straight(64, coins(18, "rrrrr"), sight(44), shots(54, "l"), spikes(54, -0.05)),
      right(30, 60, coins(10, "rrr")),
      left(30, 60, shots(16, "l"), spikes(16, 0)),
      straight(50, coins(8, "mm"), ramp(30, "m")),
      "orchard",
      up(5, straight(30)),
      down(5, straight(30, shots(8, "r"), bananas(8, 0))),
      left(40, 45, coins(12, "lllll")),
      "heights",
      right(30, 60, shots(16, "r"), spikes(16, 0)),
      straight(36, coins(12, "mmmmm")),
    ],
  },
  // The rainbow: over each hill swings one bow of five coins, from rim to rim. Only a whole bow makes a boost.
  {
    objective: seconds(86),
    laps: 3,
    lap: [
      "meadow",
      straight(56, coins(18, "ll...m...rr"), sight(46), boxes(50)),
      up(4, left(26, 50, coins(12, "ll...m"))),
      down(4, right(26, 50, coins(6, "rr"), spikes(8, -0.1))),
      "heights",
      up(4, straight(28, boxes(2), coins(12, "rr...m"))),
      down(4, straight(28, coins(2, "ll"), spikes(4, 0.1))),
      "orchard",
      up(4, right(26, 60, coins(12, "rr...m"))),
      down(4, left(30, 60, coins(6, "ll"), spikes(8, 0.1))),
    ],
  },
  // The finale has a piece of all that came before: snake, hairpins, haystacks, teeth, and a last flight to the castle.
  {
    objective: topThree,
    pace: 177,
    laps: 2,
    lap: [
      "meadow",
      straight(64, coins(16, "mmm..rrr...m...lll"), sight(44), boxes(58)),
      "orchard",
      left(28, 60, coins(10, "llll"), oil(16, 0.1)),
      right(28, 60, coins(12, "rrrr"), oil(16, -0.1)),
      up(4, straight(24, boxes(10))),
      down(4, straight(46, ramp(10, "l"), ramp(30, "m"))),
      "heights",
      right(36, 45, coins(12, "rrr"), boxes(30)),
      straight(54, coins(10, "rr"), spikes(14, -0.66, 0), coins(34, "lll"), spikes(40, 0, 0.66)),
      left(28, 55, boxes(14)),
      up(7, straight(42, wideGlide(38, "mmmm"))),
      "meadow",
      down(7, straight(46, sight(30), coins(28, "mmmmm"))),
    ],
  },
]);
