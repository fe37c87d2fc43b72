import { type Duellist, getDuellist } from "../../../src/newgameproject/levels/duellists.ts";
import { alarm, beetle, cuckoo, kettle, mouse, top } from "../army/army.ts";
import { announced } from "../army/boss.ts";
import { captainClaw } from "../army/captainClaw.ts";
import { endlessCourse } from "../army/course.ts";
import { bothSides, MIDDLE, row, swoop } from "../army/formations.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { egg, hatched, motherClank } from "../army/motherClank.ts";
import { type Attack, map, markers, relay, tell } from "../mapWorkshop.ts";
import { breath, circus, duel, thunderstorm, together } from "./attacks.ts";
import { fly, medal, roundTheWorld, wheelOfGuns } from "./flight.ts";

/** The pause and the fight are one wave, so that the number of waves is the number of bosses. */
const afterBreath = (fight: Attack): Attack => [...breath(), ...fight];

/**
 * All bosses, one after the other, with a pause between them. The hen comes last. They are tough for a player who has
 * only darts.
 */
export const bossRush = map(
  "maps/survival/bossRush/bossRush",
  fly({
    worth: 2,
    lands: roundTheWorld(4),
    waves: [
      afterBreath(together(duel, announced(captainClaw(4000, 4), 2.4))),
      afterBreath(together(circus, announced(grandfatherTick(4000, 5), 2.9))),
      afterBreath(together(thunderstorm, announced(motherClank(4500, 3), 3.4))),
    ],
    way: [
      [3, medal()],
      [30, wheelOfGuns()],
      [30, wheelOfGuns()],
    ],
    more: [hatched],
  }),
);

/**
 * The boss calls for more missiles with each layer of his bar that he loses. After the last one, they don't stop until
 * he is beaten.
 */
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

const fights: Readonly<Record<Duellist, (toughness: number, turns: number) => Attack>> = {
  captainClaw: (toughness, turns) => announced(captainClaw(toughness, turns, withMissiles)),
  grandfatherTick: (toughness, turns) => announced(grandfatherTick(toughness, turns, withMissiles)),
  motherHen: (toughness, turns) => [
    [0.6, row(egg, 4, 260)],
    ...announced(motherClank(toughness, turns, withMissiles), 0.9),
  ],
};

/**
 * For each area: how tough the boss is, so that he fits the guns that players have by then, and how far he is wound up.
 */
const strengths = [
  [2800, 1],
  [5800, 1.4],
  [7000, 1.4],
  [7400, 2.8],
  [3500, 2.8],
  [6700, 1.8],
  [4700, 3.6],
  [4900, 2.8],
  [6500, 2.6],
  [7600, 2.5],
] as const;

/** The helpers of the bosses from the second area on. The larger sizes of a duel have the helpers of the next areas. */
const aid: readonly Attack[] = [
  [
    [7, row(beetle, 5, 140)],
    [7, swoop(1, 3)],
  ],
  [
    [6, swoop(1, 4), mouse([260, 0])],
    [6, swoop(-1, 4)],
  ],
  [
    [6, row(mouse, 2, 600)],
    [6, swoop(1, 4)],
  ],
  [
    [8, row(alarm, 2, 600)],
    [9, swoop(1, 4)],
  ],
  [
    [8, bothSides((x) => top([x, 0]))],
    [9, row(mouse, 2, 600)],
  ],
  [
    [8, row(mouse, 3, 300)],
    [8, kettle([300, 0])],
  ],
  [
    [8, cuckoo([300, 0])],
    [7, row(mouse, 3, 300)],
    [7, swoop(1, 4)],
  ],
  [
    [8, bothSides((x) => top([x, 0]))],
    [6, swoop(1, 4)],
    [6, row(mouse, 3, 300)],
  ],
  [
    [8, row(alarm, 2, 600)],
    [6, row(mouse, 3, 300)],
    [6, bothSides((x) => kettle([x, 0]))],
  ],
  [
    [8, bothSides((x) => cuckoo([x, 0]))],
    [6, row(mouse, 4, 240)],
    [6, swoop(1, 5)],
  ],
  [
    [8, bothSides((x) => kettle([x, 0]))],
    [5, row(mouse, 4, 240)],
    [5, swoop(-1, 5)],
  ],
];

const { map: size, frame, waves, helpers } = endlessCourse("snow", "snow", "sea", "sea", "sea");

/** A fight against the boss of the chosen area. */
export const bossAreas = map("maps/survival/bossAreas/bossAreas", {
  ...size,
  things: [
    frame,
    hatched,
    answers.map(({ guns, call }) => [guns, call]),
    strengths.map(([toughness, turns], index) =>
      waves([fights[getDuellist(index + 1)](toughness, turns)], [], { areas: [index + 1] }),
    ),
    aid.map((attack, index) => helpers([index + 2], attack)),
  ],
});
