import { pineLake } from "../worlds/pineLake/world.ts";
import { boxes, coins, down, left, oil, ramp, right, shields, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const pineLakeRaces = series(pineLake, [
  // The long pier: everybody drives straight ahead and in full view of whoever has a shot.
  {
    objective: takedowns(4),
    laps: 3,
    rivals: [143, 151],
    lap: [
      "shore",
      straight(
        110,
        coins(24, "mmm"),
        shots(48),
        shields(62),
        coins(64, "ll"),
        sight(70),
        shots(80, "lr"),
        coins(90, "mmm"),
      ),
      left(40, 35, coins(12, "llll")),
      "camp",
      straight(20, shots(6, "lr")),
      right(40, 35, coins(12, "rrrr"), boxes(34, "lr")),
    ],
  },
  // Round the lake in one bend that never ends: the inside is full of coins, and so full of rivals.
  {
    objective: topThree,
    laps: 3,
    rivals: [134, 142],
    lap: [
      "camp",
      straight(50, coins(24, "mmm"), boxes(46)),
      "shore",
      left(
        130,
        20,
        coins(8, "lll...ll"),
        oil(28, -0.3),
        sight(40),
        boxes(52),
        coins(62, "lll...ll"),
        oil(82, -0.3),
        coins(94, "llll"),
      ),
      straight(20, ramp(4, "m")),
    ],
  },
  // Planks stick out of the broken bridge. Whoever lands in time drives over to the next one.
  {
    objective: jumps(8),
    laps: 3,
    rivals: [135, 143],
    lap: [
      "camp",
      straight(50, coins(24, "mmm"), boxes(46)),
      right(30, 30, coins(8, "rrrr")),
      "shore",
      straight(70, ramp(4, "r"), ramp(20, "l"), ramp(36, "r"), boxes(50), sight(64)),
      left(40, 35, coins(14, "llll")),
      straight(20, ramp(4, "m"), oil(16, 0)),
    ],
  },
  // Waves: behind every crest lie coins that one can't see, but can remember.
  {
    objective: seconds(86),
    laps: 3,
    rivals: [136, 144],
    lap: [
      "shore",
      straight(50, coins(24, "mmm"), boxes(46)),
      up(3, straight(20)),
      down(3, straight(20, coins(2, "llll"))),
      up(3, right(20, 15, sight(10))),
      down(3, straight(20, coins(2, "rrrr"), oil(8, -0.2))),
      "camp",
      up(3, left(20, 15, boxes(4))),
      down(3, straight(20, coins(2, "llll"), oil(8, 0.3))),
      left(40, 30, coins(14, "llll")),
    ],
  },
]);
