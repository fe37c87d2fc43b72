import { jungleRuins } from "../worlds/jungleRuins/world.ts";
import {
  bananas,
  boxes,
  coins,
  down,
  drops,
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

export const jungleRuinsRaces = series("Jungle Ruins", jungleRuins, [
  // The temple shows its teeth: rows of spikes leave one lane open, and the coins lie in it.
  {
    objective: topThree,
    pace: 188,
    laps: 3,
    lap: [
      "ruins",
      straight(
        110,
        coins(18, "rrr"),
        sight(40),
        boxes(46),
        coins(52, "lll"),
        spikes(58, 0, 0.66),
        coins(72, "mm"),
        spikes(76, -0.66, 0.66),
        coins(88, "rrr"),
        spikes(94, -0.66, 0),
      ),
      "thicket",
      right(28, 50, boxes(4), coins(12, "rrr")),
      left(28, 50, coins(12, "llll")),
      "lagoon",
      straight(34, ramp(16, "m"), spikes(19, -0.66, 0.66)),
      right(20, 25, boxes(10)),
    ],
  },
  // Monkeys have eaten here: in the bends a banana peel lies behind every good box, and half the boxes hold more of
  // them.
  {
    objective: takedowns(5),
    laps: 3,
    items: ["dropable_1", "shootable_1", "shootable_3"],
    lap: [
      "thicket",
      straight(40, coins(18, "rrrrr")),
      left(32, 30, shots(12, "l"), bananas(21, -0.66)),
      right(28, 50, coins(10, "rrr")),
      left(28, 50, drops(14, "mr"), coins(12, "ll")),
      "ruins",
      right(32, 30, shots(12, "r"), bananas(21, 0.66)),
      straight(24, sight(18), coins(6, "mmmmm")),
      "lagoon",
      up(3, left(18, 40, drops(10, "mr"))),
      down(3, straight(18, coins(8, "lll"))),
    ],
  },
  // Two snakes: the thin one on the left is safe; the fat one on the right winds between spikes.
  {
    objective: seconds(86),
    laps: 3,
    lap: [
      "ruins",
      straight(
        84,
        ramp(12, "m"),
        coins(34, "l.....l.....l"),
        coins(34, "rrr...mm...rrr"),
        spikes(37, 0.05),
        spikes(47, 0.7),
        spikes(59, 0.05),
        sight(76),
        boxes(76),
      ),
      "lagoon",
      left(30, 50, coins(12, "ll")),
      "thicket",
      straight(
        70,
        coins(14, "l.....l.....l"),
        coins(14, "rrr...mm...rrr"),
        spikes(17, 0.05),
        spikes(27, 0.7),
        spikes(39, 0.05),
        boxes(62),
      ),
      right(36, 50, coins(14, "rr")),
    ],
  },
  // From vine to vine: every ramp lies in the middle of a bend, and one glide swings from one side to the other.
  {
    objective: jumps(7),
    laps: 3,
    lap: [
      "ruins",
      straight(70, glide(40, "llmm"), sight(62)),
      "thicket",
      left(24, 50, ramp(4, "r")),
      right(24, 50, ramp(4, "l")),
      left(24, 55, ramp(1, "r"), oil(0, -0.2)),
      "lagoon",
      up(5, straight(40, boxes(8), coins(18, "mmmmm"))),
      down(5, right(38, 40, boxes(24))),
    ],
  },
]);
