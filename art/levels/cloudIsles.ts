import { cloudIsles } from "../worlds/cloudIsles/world.ts";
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

export const cloudIslesRaces = series(cloudIsles, [
  // From isle to isle: there is more air than road, and each landing has to be the start of the next flight.
  {
    objective: jumps(10),
    laps: 3,
    rivals: [145, 153],
    lap: [
      "meadow",
      straight(
        130,
        coins(24, "mm"),
        glide(42, "mrrr"),
        glide(60, "lmmr"),
        glide(78, "rmml"),
        ramp(96, "l"),
        ramp(108, "r"),
      ),
      "heights",
      left(40, 50, boxes(4), coins(12, "llll"), oil(24, 0)),
      right(40, 50, sight(20), coins(12, "rrrr"), boxes(30)),
    ],
  },
  // Thunder: few boxes, quick rivals, and no shot to waste.
  {
    objective: takedowns(6),
    laps: 3,
    rivals: [150, 158],
    items: ["shootable_1", "shootable_3", "dropable_0", "dropable_1"],
    lap: [
      "heights",
      straight(60, coins(24, "mmm"), shots(48, "l"), oil(48, 0)),
      right(40, 50, coins(12, "rrrr"), spikes(22, 0)),
      up(4, straight(30, sight(14), shots(16, "r"), coins(18, "mm"))),
      "meadow",
      down(4, straight(30, coins(2, "ll"), bananas(10, 0, 0.66), boxes(20, "m"))),
      left(40, 50, coins(12, "llll"), spikes(22, 0)),
      straight(20, shots(4, "r")),
    ],
  },
  // The rainbow: one thin line of coins that never breaks, over all lanes and all hills.
  {
    objective: seconds(82),
    laps: 3,
    rivals: [146, 154],
    lap: [
      "meadow",
      straight(70, coins(22, "m..m..r..r..r..m..m..l..l"), boxes(52, "r"), sight(60)),
      up(5, right(40, 45, coins(0, "m..r..r..r..r..r..m"))),
      "heights",
      down(5, straight(40, coins(2, "l..l..m..m..r..r..r"), spikes(14, 0.1), spikes(26, -0.1))),
      left(40, 50, coins(2, "m..l..l..l..l..l..m"), boxes(24, "r")),
      straight(20, coins(0, "m..m..m..m")),
    ],
  },
  // The last race has a piece of everything that came before, and the best rivals of all.
  {
    objective: topThree,
    laps: 2,
    rivals: [149, 157],
    rivalCount: 7,
    lap: [
      "meadow",
      straight(70, coins(22, "mmm..rrr..m..lll"), boxes(56), sight(64)),
      left(30, 60, coins(8, "llll"), oil(18, 0.1)),
      right(30, 60, coins(8, "rrrr"), oil(18, -0.1)),
      up(4, straight(24, boxes(10))),
      down(4, straight(40, ramp(4, "l"), ramp(20, "r"))),
      "heights",
      left(40, 45, coins(14, "llll"), boxes(36)),
      straight(
        60,
        coins(2, "mm"),
        spikes(10, -0.66, 0),
        coins(8, "rr"),
        sight(20),
        spikes(24, 0, 0.66),
        coins(22, "ll"),
        glide(36, "lmmr"),
      ),
      right(40, 50, coins(12, "rrrr"), bombs(24, -0.1)),
      "meadow",
      straight(20, coins(4, "mmm")),
    ],
  },
]);
