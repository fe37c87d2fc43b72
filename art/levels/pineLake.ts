import { pineLake } from "../worlds/pineLake/world.ts";
import { boxes, coins, down, left, oil, ramp, right, shields, shots, sight, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const pineLakeRaces = series("Pine Lake", pineLake, [
  // The long pier: all karts drive straight ahead, so a player with a shot can see them all.
  {
    objective: takedowns(6),
    laps: 3,
    lap: [
      "shore",
      straight(
        140,
        coins(18, "lll"),
        shots(46, "lr"),
        sight(56),
        coins(58, "ll"),
        shields(72, "r"),
        shots(92, "lr"),
        coins(104, "mmmmm"),
        shots(126, "m"),
      ),
      "camp",
      left(26, 45, coins(8, "lll")),
      right(26, 45, coins(8, "rrr")),
      left(28, 25, boxes(16, "lr")),
    ],
  },
  // One bend leads all the way round the lake. Its inside is full of coins, and so full of rivals.
  {
    objective: topThree,
    pace: 152,
    laps: 3,
    lap: [
      "camp",
      straight(44, coins(18, "rrrrr")),
      right(20, 30, boxes(4)),
      "shore",
      straight(20, sight(18)),
      left(60, 18, coins(6, "lllll"), oil(26, -0.3), boxes(34, "mr"), coins(44, "lll")),
      left(50, 30, coins(8, "lllll"), oil(26, -0.5), boxes(34, "mr")),
      straight(26, ramp(12, "m")),
    ],
  },
  // Planks stick out of the broken bridge, now right, now left. After each landing, the player has to cross over at
  // once.
  {
    objective: jumps(6),
    laps: 3,
    lap: [
      "camp",
      straight(50, coins(18, "rrr"), boxes(46)),
      right(30, 40, coins(10, "rrr")),
      "shore",
      straight(110, ramp(8, "r"), ramp(36, "l"), ramp(64, "r"), ramp(92, "l"), sight(104)),
      "camp",
      left(30, 30, boxes(4), coins(12, "llll"), oil(16, 0.2)),
    ],
  },
  // Waves: behind every crest lie coins that players can't see, but can remember. They lie left, right, left.
  {
    objective: seconds(92),
    laps: 3,
    lap: [
      "shore",
      straight(50, coins(18, "lllll"), sight(42), boxes(46)),
      up(3, straight(20)),
      down(3, straight(20, coins(6, "lllll"))),
      up(3, straight(20)),
      down(3, straight(20, coins(6, "rrrrr"), oil(10, -0.2))),
      "camp",
      up(3, straight(20, boxes(6))),
      down(3, straight(20, coins(6, "lllll"), oil(10, 0.2))),
      left(26, 40, coins(10, "ll")),
      right(24, 35, coins(8, "rrr")),
    ],
  },
]);
