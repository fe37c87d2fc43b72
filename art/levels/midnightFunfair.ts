import { midnightFunfair } from "../worlds/midnightFunfair/world.ts";
import { boxes, coins, down, left, oil, ramp, right, shots, sight, spikes, straight, up } from "./road.ts";
import { jumps, seconds, series, takedowns, topThree } from "./series.ts";

export const midnightFunfairRaces = series("Midnight Funfair", midnightFunfair, [
  // The shooting gallery: eight rivals drive past in a row, and each lone box is one shot. There are only eight.
  {
    objective: takedowns(5),
    laps: 2,
    rivalCount: 8,
    items: ["shootable_1", "shootable_2", "shootable_3", "dropable_0"],
    lap: [
      "midway",
      straight(
        130,
        coins(18, "rrrrr"),
        sight(44),
        shots(52, "l"),
        coins(64, "mm"),
        coins(84, "mmm"),
        shots(104, "r"),
      ),
      left(30, 55, coins(10, "lll")),
      right(30, 55, coins(12, "rr")),
      "sweets",
      straight(80, shots(16, "l"), coins(28, "mmmmm"), shots(56, "r"), oil(56, 0)),
      right(40, 45, coins(12, "rrrrr")),
      "rides",
      straight(30, ramp(12, "m")),
    ],
  },
  // The roller coaster: a slow climb beside the big wheel, a plunge, and then humps and bends without a rest.
  {
    objective: topThree,
    pace: 177,
    laps: 3,
    lap: [
      "midway",
      straight(40, coins(18, "lll")),
      "rides",
      up(8, straight(48, boxes(8), sight(34))),
      down(8, straight(48, coins(6, "mmmmm"), ramp(34, "m"))),
      "sweets",
      up(3, right(22, 55, boxes(8, "lm"))),
      down(3, left(24, 55, coins(10, "llll"), oil(14, 0.2))),
      up(3, straight(18, boxes(8, "lr"))),
      down(3, right(26, 60, coins(10, "rrrr"), spikes(14, -0.2))),
    ],
  },
  // Trampolines: four ramps close together, from side to side, with oil where players would like to land.
  {
    objective: jumps(8),
    laps: 3,
    lap: [
      "sweets",
      straight(44, coins(22, "rrrrr")),
      straight(102, ramp(4, "r"), oil(17, 0.1), ramp(32, "l"), oil(45, -0.1), ramp(60, "r"), ramp(88, "l")),
      "midway",
      left(30, 50, boxes(6), coins(14, "lll")),
      straight(30, sight(26), coins(16, "mm")),
      "rides",
      right(36, 50, coins(12, "rrr"), boxes(30, "lr")),
    ],
  },
  // Candy floss: thick clouds of coins lie in the tightest bends, first left, then right, with nothing in between.
  {
    objective: seconds(88),
    laps: 3,
    lap: [
      "midway",
      straight(60, ramp(16, "m"), sight(44), boxes(48)),
      left(26, 60, coins(8, "lllll"), oil(14, 0.1)),
      right(26, 60, coins(10, "rrrrr"), oil(16, -0.1)),
      "sweets",
      up(4, straight(28, boxes(14))),
      down(4, straight(28)),
      "rides",
      right(26, 60, coins(8, "rrrrr"), spikes(14, -0.1)),
      left(26, 60, coins(10, "lllll"), spikes(16, 0.1)),
    ],
  },
]);
