import type { Brush } from "../../paint/Brush.ts";
import { type Point, rad } from "../../paint/maths.ts";
import type { Bone } from "../../workshop.ts";
import type { Habit } from "../habits.ts";

/** A toy of the wind-up army. It is seen from above, with its face towards the bottom of the screen. */
export interface Toy {
  readonly name: string;
  readonly size: Point;
  /** True if it stands on the land. Then its shadow is close to it. */
  readonly ground?: boolean;
  /** How the whole toy moves. By default it hovers. */
  readonly gait?: Habit;
  /** Its tin parts, from back to front. They fly apart when it breaks. */
  readonly pieces: Readonly<Record<string, Piece>>;
}

export interface Piece {
  readonly at: Point;
  readonly turn?: number;
  /** How high a flat part looks if it is seen at an angle, where 1 is from above. Such a part can spin. */
  readonly flat?: number;
  readonly habit?: Habit;
  /** True if one can see through it. Then it gets no contour. */
  readonly glass?: boolean;
  paint(brush: Brush): void;
}

/** Paints the whole toy as it is while it stands still. */
export function paintToy(brush: Brush, { pieces }: Toy): void {
  for (const { at, turn = 0, flat = 1, paint } of Object.values(pieces))
    brush.at(at[0], at[1], rad(turn), 1, () => paint(brush), flat);
}

/** Returns the bones of a piece. `on` is the bone that carries it. A flat piece turns on a bone that squeezes it. */
export function bonesOf(
  name: string,
  { at: [x, y], turn = 0, flat }: Pick<Piece, "at" | "turn" | "flat">,
  on: string,
): Record<string, Bone> {
  if (!flat) return { [name]: { on, x, y, rotate: turn } };
  return { [`${name}Tilt`]: { on, x, y, scaleY: flat }, [name]: { on: `${name}Tilt` } };
}
