import {
  bananas,
  bombs,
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
import { cloudIsles } from "./standIns.ts";

export const cloudIslesRaces = series(cloudIsles, [
  // From isle to isle: there is more air than road, and each landing has to be the start of the next flight.
  {
    objective: jumps(10),
    laps: 3,
    rivals: { speeds: [145, 153] },
    lap: [
      straight(
        140,
        coins(24, "mm"),
        glide(42, "mrrr"),
        glide(62, "rmml"),
        glide(82, "lmmr"),
        ramp(102, "r"),
        ramp(112, "l"),
        boxes(126),
      ),
      left(40, 50, coins(12, "llll"), sight(10), oil(24, 0)),
      right(40, 50, coins(12, "rrrr"), boxes(30)),
    ],
  },
  // Thunder: few boxes, quick rivals, and no shot to waste.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: { speeds: [150, 158] },
    items: ["shootable_1", "shootable_3", "dropable_0", "dropable_1"],
    lap: [
      straight(60, coins(24, "mmm"), shots(48, "l"), oil(48, 0)),
      right(40, 50, coins(12, "rrrr"), spikes(22, 0)),
      up(4, straight(30, sight(10), shots(10, "r"), coins(16, "mm"))),
      down(4, straight(30, coins(2, "ll"), bananas(10, 0, 0.66), boxes(20, "m"))),
      left(40, 50, coins(12, "llll"), spikes(22, 0)),
      straight(20, shots(4, "r")),
    ],
  },
  // The rainbow: one line of coins that never breaks, over all lanes and all hills.
  {
    objective: seconds(76),
    laps: 3,
    rivals: { speeds: [146, 154] },
    lap: [
      straight(70, coins(22, "mmmmrrrrrrmmmmllllllmmm"), boxes(52, "r")),
      up(5, right(40, 45, coins(0, "mmrrrrrrrrrrrrrrrrmm"))),
      down(5, straight(40, coins(0, "mmllllllmmmmrrrrrrmm"), sight(10), spikes(14, 0.1), spikes(26, -0.1))),
      left(50, 50, coins(0, "mmmlllllllllllllllllllmmm"), boxes(30, "r")),
      straight(20, coins(0, "mmmmmmmmmm")),
    ],
  },
  // The last race has a piece of everything that came before, and the best rivals of all.
  {
    objective: topThree,
    laps: 2,
    rivals: { speeds: [149, 157], count: 7 },
    lap: [
      straight(70, coins(22, "mmm..rrr..m..lll"), boxes(56)),
      left(30, 60, coins(8, "llll"), oil(18, 0.1)),
      right(30, 60, coins(8, "rrrr"), oil(18, -0.1)),
      up(4, straight(24, boxes(10))),
      down(4, straight(40, ramp(4, "l"), coins(14, "m"), ramp(20, "r"))),
      left(50, 40, sight(10), coins(14, "lllll"), boxes(42)),
      straight(
        60,
        coins(2, "mm"),
        spikes(10, -0.66, 0),
        coins(8, "rr"),
        spikes(24, 0, 0.66),
        coins(22, "ll"),
        glide(36, "lmmr"),
      ),
      right(40, 50, coins(12, "rrrr"), bombs(24, -0.1)),
      straight(20, coins(4, "mmm")),
    ],
  },
]);
