import { announced } from "../army/boss.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { row } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { egg, flyingClank, hatched } from "../army/motherClank.ts";
import { map } from "../mapWorkshop.ts";
import { circus, duel, payday, thunderstorm, together } from "./attacks.ts";
import { fly, medal, roundTheWorld, wheelOfGuns } from "./flight.ts";

/** One after the other, with a breath between them. The hen comes last. */
export const bossRush = map(
  "maps/survival/bossRush/bossRush",
  fly({
    worth: 4,
    lands: roundTheWorld(4),
    waves: [
      payday,
      together(duel, announced(captainClaw(1700), 2.4)),
      payday,
      together(circus, announced(grandfatherTick(2100), 2.9)),
      payday,
      together(thunderstorm, announced(flyingClank(2800), 3.4)),
    ],
    way: [
      [3, medal()],
      [30, wheelOfGuns()],
      [30, wheelOfGuns()],
    ],
    more: [hatched],
  }),
);

export const bossAreas = map(
  "maps/survival/bossAreas/bossAreas",
  fly({
    lands: ["snow", "snow", "sea", "sea"],
    waves: [[[0.6, row(egg, 4, 260)], ...announced(flyingClank(2400), 0.9)]],
    more: [hatched],
  }),
);
