import { sprite } from "../../paint/picture.ts";
import {
  type Animation,
  type BoneTracks,
  debris,
  type Event,
  playSound,
  type SkeletonDescription,
  type SkeletonThing,
  type Slot,
  skeleton,
} from "../../workshop.ts";
import { fallApart } from "../fallApart.ts";
import { drifting, ROUND } from "../habits.ts";
import { CLOSE_SHADOW, FAR_SHADOW, shadowOf } from "../shadow.ts";
import { bonesOf, type Piece, paintToy, type Toy } from "./Toy.ts";

/** Seconds until a broken toy falls apart. */
const BROKEN = 0.06;

/** Makes the figure of a wind-up toy. Maps use copies of those that fly in them. `last` has more events for its end. */
export function toySkeleton(toy: Toy, last: readonly (readonly [number, Event])[] = []): SkeletonThing {
  const description = wound(toy);
  const { die = {} } = description.animations ?? {};
  const animations = { ...description.animations, die: { ...die, events: [...(die.events ?? []), ...last] } };
  return skeleton(`shared/toys/${toy.name}`, { ...description, animations });
}

/** Returns the description of a toy that moves in `default` and breaks in `die`. */
export function wound(toy: Toy): SkeletonDescription {
  const { size, pieces, ground = false } = toy;
  const [width, height] = size;
  const parts = Object.keys(pieces);
  const ending = fallApart(ground ? [] : parts, Math.max(width, height) / 2);
  const shadow = shadowOf(width + 160, height + 160, (brush) => paintToy(brush, toy));
  return {
    bones: {
      shadow: ground ? CLOSE_SHADOW : FAR_SHADOW,
      whole: {},
      // The game shakes this bone when the toy is hit.
      shakeBone: { on: "whole" },
      // The place where the toy can be hit, and at which others aim.
      boundingbox: { on: "whole" },
      hpBarBone: { on: "whole", y: -height / 2 - 10 },
      // The place of its flames.
      fire: { on: "whole", y: -height * 0.1 },
      ...Object.assign(
        {},
        ...Object.entries(pieces).map(([part, piece]) => bonesOf(part, piece, "shakeBone")),
      ),
      ...ending.bones,
    },
    slots: [
      { name: "shadow", picture: shadow, colour: "#ffffff59" },
      ...ending.smoke,
      ...Object.entries(pieces).map(([part, piece]) => slotOf(part, piece, Math.max(width, height) + 30)),
      ...ending.sparks,
      { name: "boundingbox", box: [-width * 0.4, -height * 0.4, width * 0.4, height * 0.4] },
    ],
    animations: {
      default: humming(toy),
      die: ground
        ? leavingParts(ending.animation, parts, crash(size))
        : { ...ending.animation, events: [[0, crash(size)]] },
    },
    needs: {
      animations: ["default", "die"],
      bones: ["boundingbox", "shakeBone", "hpBarBone"],
      boxes: ["boundingbox"],
    },
  };
}

/** Ends a toy on the land. Its parts stay there for a while. */
const leavingParts = (burst: Animation, parts: readonly string[], sound: Event): Animation => ({
  ...burst,
  slots: {
    ...burst.slots,
    ...Object.fromEntries(parts.map((name) => [name, { show: [[BROKEN, null]] as const }])),
  },
  events: [
    [0, sound],
    [BROKEN - 0.02, debris(parts)],
  ],
});

/** The sound of a breaking toy, which depends on its size. */
const crash = ([width, height]: Toy["size"]) =>
  playSound(`audio/explosion/toy${width + height < 160 ? 2 : width + height < 230 ? 1 : 3}`);

const slotOf = (name: string, { glass, paint }: Piece, room: number): Slot => ({
  name,
  picture: sprite({ width: room, height: room, density: 2, ...(glass && { finish: null }) }, paint),
});

const hovering = drifting(0, 3);

/** Returns how all parts of a toy move while it is wound up, for this many rounds. */
export const habits = ({ pieces }: Toy, rounds = 1): Record<string, BoneTracks> =>
  Object.fromEntries(Object.entries(pieces).map(([name, { habit }]) => [name, habit?.(rounds) ?? {}]));

const humming = (toy: Toy): Animation => ({
  loop: true,
  length: ROUND,
  bones: { ...habits(toy), whole: (toy.gait ?? (toy.ground ? undefined : hovering))?.(1) ?? {} },
});
