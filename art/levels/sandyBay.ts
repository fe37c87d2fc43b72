import { sandyBay } from "../worlds/sandyBay/world.ts";
import {
  boxes,
  coins,
  down,
  left,
  ramp,
  right,
  shots,
  sight,
  straight,
  up,
  wideGlide,
  wideRamp,
} from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const sandyBayRaces = series("Sandy Bay", sandyBay, [
  // Plain and kind: coins to the right, coins to the left, an easy bend to each side, and a ramp that players can't
  // miss. The first bend is the stronger one: it carries a player who never steers into the sand.
  {
    objective: topThree,
    pace: 131,
    laps: 3,
    lap: [
      "beach",
      straight(56, coins(18, "rrrrr"), sight(40), boxes(52)),
      right(36, 28, coins(12, "rrrrr")),
      "village",
      up(4, straight(26, wideRamp(22, "m"))),
      down(4, straight(24)),
      left(40, 26, boxes(4), coins(16, "lllll")),
      straight(18, boxes(6), coins(10, "lll")),
    ],
  },
  // A snake of coins: a player who swings along with it hardly ever stops boosting.
  {
    objective: seconds(93),
    laps: 3,
    lap: [
      "village",
      straight(76, coins(16, "rrrr...m...llll...m...rr"), boxes(68)),
      left(36, 27, coins(4, "lll...m...rrr")),
      "beach",
      straight(40, coins(4, "m...lllll"), sight(32)),
      right(36, 25, boxes(2), coins(10, "m...rrrr")),
      straight(32, coins(2, "r...m...llll")),
    ],
  },
  // Coconut shy: every row of boxes leads onto a straight, where the rivals drive in line for the shot.
  {
    objective: takedowns(6),
    laps: 3,
    lap: [
      "beach",
      straight(76, coins(20, "lllll"), shots(46), sight(70)),
      left(26, 25, shots(22)),
      "village",
      up(3, straight(20, coins(4, "mmmmm"))),
      down(3, straight(20)),
      right(26, 30, shots(22)),
      "beach",
      straight(32, coins(4, "mmmmm"), boxes(26)),
      left(20, 15),
    ],
  },
  // The long jump over the bay: up the dune, off its top, and down to the sandcastle through many coins.
  {
    objective: jumps(6),
    laps: 3,
    lap: [
      "village",
      straight(56, coins(16, "rrrrr"), ramp(44, "r")),
      right(36, 25, boxes(6), coins(14, "rrr")),
      "beach",
      up(7, straight(44, wideGlide(40, "mmmm"))),
      down(7, straight(44, sight(30), boxes(34))),
      left(40, 20, coins(4, "m..rr"), ramp(24, "r")),
    ],
  },
]);
