import { announced } from "../army/boss.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { row } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { egg, flyingClank, hatched } from "../army/motherClank.ts";
import { type Attack, map } from "../mapWorkshop.ts";
import { circus, duel, payday, thunderstorm, together } from "./attacks.ts";
import { fly, medal, roundTheWorld, wheelOfGuns } from "./flight.ts";

/** Coins rain, and nobody shoots. That belongs to the wave: so many waves are so many bosses. */
const afterBreath = (fight: Attack): Attack => [...payday, [5], ...fight];

/** One after the other, with a breath between them. The hen comes last. */
export const bossRush = map(
  "maps/survival/bossRush/bossRush",
  fly({
    worth: 4,
    lands: roundTheWorld(4),
    waves: [
      afterBreath(together(duel, announced(captainClaw(1500), 2.4))),
      afterBreath(together(circus, announced(grandfatherTick(1500), 2.9))),
      afterBreath(together(thunderstorm, announced(flyingClank(2400), 3.4))),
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
    waves: [[[0.6, row(egg, 4, 260)], ...announced(flyingClank(4600), 0.9)]],
    more: [hatched],
  }),
);
