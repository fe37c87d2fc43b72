import type { Brush } from "../../paint/Brush.ts";
import type { Point } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import {
  type Animation,
  type Bone,
  type BonePose,
  type Pose,
  playSound,
  type SkeletonThing,
  type Slot,
  skeleton,
} from "../../workshop.ts";
import { fallApart } from "../fallApart.ts";
import { CLOSE_SHADOW, shadowOf } from "../shadow.ts";

/** A thing made of one piece, which can have several looks. */
interface Machine {
  readonly size: Point;
  /** Its pictures. The first one shows before any animation plays. */
  readonly looks: Readonly<Record<string, (brush: Brush) => void>>;
  /** Bones that the game asks for. */
  readonly hooks?: Readonly<Record<string, Point>>;
  readonly moves: Readonly<Record<string, Move>>;
  /** The animations in which it bursts, and the look of what is left, or null if nothing is. */
  readonly ends?: Readonly<Record<string, string | null>>;
  readonly endEvents?: Animation["events"];
  /** How long such an animation takes, in seconds, if the player should see the remains for longer. */
  readonly endLength?: number;
  /** Null if it has no shadow of its own. */
  readonly shadow?: Bone | null;
  /** The sides of its square pictures, if these need more room than `size`. */
  readonly room?: number;
}

interface Move {
  /** Several looks take turns. */
  readonly looks?: readonly string[];
  /** Where the whole thing is in the middle of the animation, or all poses of its way. */
  readonly way?: BonePose | readonly (readonly [time: number, pose: BonePose])[];
  readonly length?: number;
  readonly loop?: boolean;
}

export function machine(path: string, thing: Machine): SkeletonThing {
  const {
    size,
    looks,
    hooks = {},
    moves,
    ends = {},
    endEvents = [],
    endLength,
    shadow = CLOSE_SHADOW,
  } = thing;
  const [width, height] = size;
  const { room = Math.max(width, height) + 40 } = thing;
  const ending = fallApart([], Math.max(width, height) / 2);
  const [first] = Object.values(looks);
  const thrown: Slot = {
    name: "shadow",
    picture: shadowOf(room, room, (brush) => first?.(brush)),
    colour: "#ffffff48",
  };
  const hasEnd = Object.keys(ends).length > 0;
  const burst = (rest: string | null): Animation => ({
    ...ending.animation,
    length: endLength ?? ending.animation.length,
    slots: { ...ending.animation.slots, whole: { show: [[0.08, rest]] } },
    events: [[0, playSound("audio/explosion/machine")], ...endEvents],
  });
  return skeleton(path, {
    bones: {
      ...(shadow && { shadow }),
      whole: {},
      ...Object.fromEntries(Object.entries(hooks).map(([name, [x, y]]) => [name, { on: "whole", x, y }])),
      ...(hasEnd && ending.bones),
    },
    slots: [
      ...(shadow ? [thrown] : []),
      ...(hasEnd ? ending.smoke : []),
      {
        name: "whole",
        parts: Object.fromEntries(
          Object.entries(looks).map(([name, paint]) => [
            name,
            { picture: sprite({ width: room, height: room, density: 2 }, paint) },
          ]),
        ),
      },
      { name: "boundingbox", bone: "root", box: [-width * 0.4, -height * 0.4, width * 0.4, height * 0.4] },
      ...(hasEnd ? ending.sparks : []),
    ],
    animations: {
      ...Object.fromEntries(Object.entries(moves).map(([name, move]) => [name, moving(move)])),
      ...Object.fromEntries(Object.entries(ends).map(([name, rest]) => [name, burst(rest)])),
    },
    needs: {
      animations: [...Object.keys(moves), ...Object.keys(ends)],
      bones: Object.keys(hooks),
      boxes: ["boundingbox"],
    },
  });
}

function moving({ looks = [], way = {}, length = 1, loop = true }: Move): Animation {
  const poses = Array.isArray(way)
    ? way
    : [
        [0, {}],
        [length / 2, way],
      ];
  const shown = looks.map((look, i) => [(i / looks.length) * length, look] as const);
  return {
    loop,
    length,
    poses: poses.map(([time, whole]): [number, Pose] => [time, { bones: { whole } }]),
    ...(shown.length > 0 && { slots: { whole: { show: shown } } }),
  };
}
