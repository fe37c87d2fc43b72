import { along, type Point, TURN } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { oval, star } from "../../paint/shapes.ts";
import {
  type Animation,
  type Bone,
  type BoneTracks,
  type PoseKey,
  playNext,
  playSound,
  type SkeletonThing,
  type Slot,
  signal,
  skeleton,
} from "../../workshop.ts";
import { fallApart } from "../fallApart.ts";
import { ROUND } from "../habits.ts";
import { Order } from "../orders.ts";
import { habits, wound } from "../toys/skeleton.ts";
import type { Toy } from "../toys/Toy.ts";

/** Seconds for which a boss shakes before it bursts. */
const SHAKING = 1.5;

/** For how many rounds a boss is dazed after too many hits. */
const DAZE = 7;
const STARS = 4;
const STAR = sprite({ width: 56, height: 56 }, (brush) =>
  brush.form(star(0, 0, 22, 11), { fill: "#ffd83f", depth: 6, line: 3 }),
);
const starNames = Array.from({ length: STARS }, (_, index) => `dazeStar${index}`);

/**
 * Light where a shot has hit. A boss is so large that it would hide its face and blind the player if all of it lit up.
 */
const hitLight = sprite({ width: 190, height: 170, finish: null }, (brush) => {
  const stops = ["#fffffff0", [0.45, "#fff6d0b0"], "#ffe9a000"] as const;
  brush.soft(oval(0, 0, 88, 78), { radial: [0, 0, 4, 0, 0, 88], stops });
});

interface BossLook {
  readonly toy: Toy;
  /** The muzzles from which it fires, each with the part that carries it. */
  readonly muzzles: Readonly<Record<string, readonly [on: string, ...at: Point]>>;
  /** Half the boss's size. */
  readonly radius: number;
  /** The boss's own animations. It always returns to `default`. */
  readonly moves: Readonly<Record<string, Animation>>;
}

/** Makes the boss fire the shots that the map has given it under this name. */
export const fire = (gun: string) => signal(0, `bulletSpawnerEvent,${gun}`);

/**
 * Makes an animation of `rounds` rounds. All parts keep their usual movements, and the whole boss takes these poses.
 */
export const act = (
  toy: Toy,
  rounds: number,
  poses: readonly PoseKey[],
  more: Partial<Animation> = {},
): Animation => ({ length: rounds * ROUND, bones: habits(toy, rounds), poses, ...more });

/**
 * The boss sways, stars circle over it, and coins fall out of it. No enemy fires during this time, so the player can
 * rest, collect the coins and hit the boss as often as he likes.
 */
function daze(toy: Toy, radius: number): Animation {
  const seconds = DAZE * ROUND;
  const circles = starNames.map((name, index): [string, BoneTracks] => [
    name,
    {
      move: along(DAZE * 8, (t) => {
        const angle = (t * (DAZE / 2) + index / STARS) * TURN;
        return [t * seconds, Math.cos(angle) * radius * 0.7, Math.sin(angle) * 26, "linear"] as const;
      }),
    },
  ]);
  const swing = Array.from({ length: DAZE + 1 }, (_, round): PoseKey => {
    const side = round === 0 || round === DAZE ? 0 : round % 2 ? 1 : -1;
    return [round * ROUND, { bones: { whole: { x: side * 14, y: Math.abs(side) * 8, rotate: side * 7 } } }];
  });
  return {
    length: seconds,
    bones: { ...habits(toy, DAZE), ...Object.fromEntries(circles) },
    poses: swing,
    slots: Object.fromEntries(
      starNames.map((name) => [
        name,
        {
          show: [
            [0, name],
            [seconds - 0.1, null],
          ],
        },
      ]),
    ),
    events: [
      [0, signal(Order.TRUCE, String(seconds))],
      [0.8, signal(Order.COINS)],
      [seconds / 2, signal(Order.COINS)],
    ],
  };
}

/**
 * Makes the figure of a boss: a toy that needs many hits and has animations of its own. When it dies, its shots and the
 * toys that belong to it disappear, too.
 */
export function bossSkeleton({ toy, muzzles, radius, moves }: BossLook): SkeletonThing {
  const { bones = {}, slots, needs } = wound(toy);
  const ending = fallApart(Object.keys(toy.pieces), radius, SHAKING);
  const hitLights = Object.keys(muzzles)
    .filter((name) => name.startsWith("explosion"))
    .map((bone): Slot => ({ name: `slotImpact_${bone}`, bone, picture: hitLight, setByCode: true }));
  const dazeStars = starNames.map((name): Slot => ({ name, picture: STAR, hidden: true }));
  return skeleton(`shared/toys/${toy.name}`, {
    bones: {
      ...bones,
      ...Object.fromEntries(
        Object.entries(muzzles).map(([name, [on, x, y]]): [string, Bone] => [name, { on, x, y }]),
      ),
      ...Object.fromEntries(starNames.map((name): [string, Bone] => [name, { on: "dazeRing" }])),
      dazeRing: { on: "whole", y: -radius * 0.5 },
      blast: { scaleX: 2.8, scaleY: 2.8 },
    },
    slots: [...(slots ?? []), ...hitLights, ...dazeStars],
    animations: {
      // Plays while a boss flies in. Its first move follows.
      arrive: act(toy, 1, [], { loop: true, events: [[ROUND - 0.05, playNext("default", 1)]] }),
      ...moves,
      daze: daze(toy, radius),
      die: {
        ...ending.animation,
        poses: [
          [0, { bones: { whole: {} } }],
          ...Array.from({ length: 15 }, (_, i): PoseKey => {
            const force = 3 + i * 0.8;
            const [x, rotate] = i % 2 ? [force, -force * 0.3] : [-force, force * 0.3];
            return [(i + 1) * (SHAKING / 15), { bones: { whole: { x, rotate } } }, "linear"];
          }),
        ],
        events: [
          // The boss's shots and the toys that belong to it disappear with it.
          [0, signal(Order.KILL_SHOTS_AND_LINKED)],
          [0.1, signal(Order.KILL_ALL)],
          [SHAKING, playSound("audio/explosion/boss")],
          [SHAKING, signal(Order.BIG_BLAST)],
          [SHAKING + 0.1, signal(Order.COINS)],
          [SHAKING + 0.9, signal(Order.PLAYER_WINS)],
        ],
      },
    },
    needs: {
      ...needs,
      animations: ["default", "die", ...Object.keys(moves)],
      events: [
        Order.KILL_ALL,
        Order.KILL_SHOTS_AND_LINKED,
        Order.PLAYER_WINS,
        Order.TRUCE,
        Order.BIG_BLAST,
        Order.COINS,
      ],
    },
  });
}
