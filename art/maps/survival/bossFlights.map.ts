import { type Duellist, duellists } from "../../../src/newgameproject/levels/duellists.ts";
import { announced } from "../army/boss.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { endlessCourse } from "../army/course.ts";
import { MIDDLE, row } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { egg, hatched, motherClank } from "../army/motherClank.ts";
import { type Attack, map, markers, relay, tell } from "../mapWorkshop.ts";
import { breath, circus, duel, thunderstorm, together } from "./attacks.ts";
import { fly, medal, roundTheWorld, wheelOfGuns } from "./flight.ts";

/** Both are one wave: so many waves are so many bosses. */
const afterBreath = (fight: Attack): Attack => [...breath(), ...fight];

/** One after the other, with a breath between them. The hen comes last. */
export const bossRush = map(
  "maps/survival/bossRush/bossRush",
  fly({
    worth: 4,
    lands: roundTheWorld(4),
    waves: [
      afterBreath(together(duel, announced(captainClaw(2600), 2.4))),
      afterBreath(together(circus, announced(grandfatherTick(2600), 2.9))),
      afterBreath(together(thunderstorm, announced(motherClank(3600), 3.4))),
    ],
    way: [
      [3, medal()],
      [30, wheelOfGuns()],
      [30, wheelOfGuns()],
    ],
    more: [hatched],
  }),
);

/** With each layer of his bar that is gone, he calls for more missiles. The last ones come until he is beaten. */
const answers = [
  { hp: 300, count: 4, pauses: [1.1] },
  { hp: 200, count: 8, pauses: [0.9] },
  { hp: 100, count: -1, pauses: [1.2, 1.6] },
].map(({ hp, count, pauses }) => {
  const guns = markers([MIDDLE, 360, 9], { box: [-MIDDLE, -360, MIDDLE, 360], count, timeInterval: pauses });
  const call = relay([MIDDLE, 360], [tell(guns, "activate", 1)], { name: `layer${hp}` });
  return { guns, call, order: `${hp}-${call.kind}.${call.name}` };
});
const withMissiles = { hpSwitchToActivate: answers.map(({ order }) => order).join() };

const fights: Readonly<Record<Duellist, Attack>> = {
  captainClaw: announced(captainClaw(4200, withMissiles)),
  grandfatherTick: announced(grandfatherTick(5600, withMissiles)),
  motherHen: [[0.6, row(egg, 4, 260)], ...announced(motherClank(7000, withMissiles), 0.9)],
};

const { map: size, frame, waves } = endlessCourse("snow", "snow", "sea", "sea", "sea");
const areasOf = (who: string) => duellists.flatMap((name, index) => (name === who ? index + 1 : []));

/** One fight, against whoever waits in the area. */
export const bossAreas = map("maps/survival/bossAreas/bossAreas", {
  ...size,
  things: [
    frame,
    hatched,
    answers.map(({ guns, call }) => [guns, call]),
    Object.entries(fights).map(([who, fight]) => waves([fight], [], { areas: areasOf(who) })),
  ],
});
