import { announced } from "../army/boss.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { MIDDLE, row } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { egg, flyingClank, hatched } from "../army/motherClank.ts";
import { type Attack, map, markers, relay, tell } from "../mapWorkshop.ts";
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

/** With each layer of her bar that is gone, she calls for more missiles. The last ones come until she is beaten. */
const answers = [
  { hp: 300, count: 4, pauses: [1.1] },
  { hp: 200, count: 8, pauses: [0.9] },
  { hp: 100, count: -1, pauses: [1.2, 1.6] },
].map(({ hp, count, pauses }) => {
  const guns = markers([MIDDLE, 360, 9], { box: [-MIDDLE, -360, MIDDLE, 360], count, timeInterval: pauses });
  const call = relay([MIDDLE, 360], [tell(guns, "activate", 1)], { name: `layer${hp}` });
  return { guns, call, order: `${hp}-${call.kind}.${call.name}` };
});

const duellist = flyingClank(5200, { hpSwitchToActivate: answers.map(({ order }) => order).join() });

export const bossAreas = map(
  "maps/survival/bossAreas/bossAreas",
  fly({
    lands: ["snow", "snow", "sea", "sea"],
    waves: [[[0.6, row(egg, 4, 260)], ...announced(duellist, 0.9)]],
    more: [hatched, answers.map(({ guns, call }) => [guns, call])],
  }),
);
