import type { Point } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { oval } from "../../paint/shapes.ts";
import {
  type Animation,
  type Bone,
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

/** Bosses shake, and only then burst. */
const SHAKING = 1.5;

/** Lies where a shot has hit. If all of so large a thing lit up, it would hide its face and blind the player. */
const hitLight = sprite({ width: 190, height: 170, finish: null }, (brush) => {
  const stops = ["#fffffff0", [0.45, "#fff6d0b0"], "#ffe9a000"] as const;
  brush.soft(oval(0, 0, 88, 78), { radial: [0, 0, 4, 0, 0, 88], stops });
});

interface BossLook {
  readonly toy: Toy;
  /** Where it fires from, by the parts that carry the muzzles. */
  readonly muzzles: Readonly<Record<string, readonly [on: string, ...at: Point]>>;
  /** Half its size. */
  readonly radius: number;
  /** Its own moves; `default` is the one that it always comes back to. */
  readonly moves: Readonly<Record<string, Animation>>;
}

/** Sets off what the map has hung on the boss under this word. */
export const fire = (gun: string) => signal(0, `bulletSpawnerEvent,${gun}`);

/** So many rounds in which all parts do what they always do, and the whole takes these poses. */
export const act = (
  toy: Toy,
  rounds: number,
  poses: readonly PoseKey[],
  more: Partial<Animation> = {},
): Animation => ({ length: rounds * ROUND, bones: habits(toy, rounds), poses, ...more });

/** A toy that is too large for one shot: it comes, has moves of its own, and its end takes its shots and its brood along. */
export function bossSkeleton({ toy, muzzles, radius, moves }: BossLook): SkeletonThing {
  const { bones = {}, slots, needs } = wound(toy);
  const ending = fallApart(Object.keys(toy.pieces), radius, SHAKING);
  const hitLights = Object.keys(muzzles)
    .filter((name) => name.startsWith("explosion"))
    .map((bone): Slot => ({ name: `slotImpact_${bone}`, bone, picture: hitLight, setByCode: true }));
  return skeleton(`shared/toys/${toy.name}`, {
    bones: {
      ...bones,
      ...Object.fromEntries(
        Object.entries(muzzles).map(([name, [on, x, y]]): [string, Bone] => [name, { on, x, y }]),
      ),
      blast: { scaleX: 2.8, scaleY: 2.8 },
    },
    slots: [...(slots ?? []), ...hitLights],
    animations: {
      // For those who fly in: after it, the first move begins.
      arrive: act(toy, 1, [], { loop: true, events: [[ROUND - 0.05, playNext("default", 1)]] }),
      ...moves,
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
          // Its shots and its brood go with it.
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
      events: [Order.KILL_ALL, Order.KILL_SHOTS_AND_LINKED, Order.PLAYER_WINS, Order.BIG_BLAST, Order.COINS],
    },
  });
}
