import { pineLake } from "../worlds/pineLake/world.ts";
import {
  boxes,
  coins,
  down,
  left,
  oil,
  ramp,
  right,
  shields,
  shots,
  sight,
  straight,
  up,
  wideRamp,
} from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const pineLakeRaces = series(pineLake, [
  // The long pier: everybody drives straight ahead and in full view, with a box for shots at its beginning.
  {
    objective: takedowns(4),
    laps: 3,
    rivals: { speeds: [143, 151] },
    lap: [
      straight(
        110,
        coins(24, "mmm"),
        shots(48),
        shields(62, "m"),
        coins(64, "ll"),
        shots(78, "lr"),
        coins(88, "mmmm"),
      ),
      left(40, 35, sight(4), coins(12, "llll")),
      straight(20, shots(6, "lr")),
      right(40, 35, coins(12, "rrrr"), boxes(34, "lr")),
    ],
  },
  // Round the lake in one bend that never ends: the inside is full of coins, and full of rivals.
  {
    objective: topThree,
    laps: 3,
    rivals: { speeds: [134, 142] },
    lap: [
      straight(50, coins(24, "mmm"), boxes(46)),
      left(
        130,
        20,
        coins(8, "lll..lll..lll"),
        oil(28, -0.3),
        boxes(52),
        sight(50),
        coins(62, "lll..lll"),
        oil(80, -0.3),
        coins(90, "llll..ll"),
      ),
      straight(20, ramp(4, "m")),
    ],
  },
  // Planks stick out of the broken bridge: each ramp leads to the next one, if one lands in its lane.
  {
    objective: jumps(8),
    laps: 3,
    rivals: { speeds: [135, 143] },
    lap: [
      straight(50, coins(24, "mmm"), boxes(46)),
      right(30, 30, coins(8, "rrrr")),
      straight(60, ramp(4, "r"), coins(14, "m"), ramp(20, "l"), coins(30, "m"), ramp(36, "r"), boxes(50)),
      left(40, 35, sight(8), coins(14, "llll")),
      straight(30, wideRamp(6, "m"), oil(18, 0)),
    ],
  },
  // Waves: behind every crest lie coins that one can't see, but can remember.
  {
    objective: seconds(86),
    laps: 3,
    rivals: { speeds: [136, 144] },
    lap: [
      straight(50, coins(24, "mmm"), boxes(46)),
      up(3, straight(20)),
      down(3, straight(20, coins(2, "lllll"))),
      up(3, right(20, 15)),
      down(3, straight(20, coins(2, "rrrrr"), oil(6, -0.2))),
      up(3, left(20, 15, boxes(4))),
      down(3, straight(20, coins(2, "lllll"), oil(6, 0.3))),
      left(40, 30, sight(4), coins(14, "llll")),
    ],
  },
]);
