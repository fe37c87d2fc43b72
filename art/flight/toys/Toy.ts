import type { Brush } from "../../paint/Brush.ts";
import { type Point, rad } from "../../paint/maths.ts";
import type { Bone } from "../../workshop.ts";
import type { Habit } from "../habits.ts";

/** A toy of the wind-up army, seen from above, its face down the screen. */
export interface Toy {
  readonly name: string;
  readonly size: Point;
  /** It stands on the land, so it throws no shadow far away. */
  readonly ground?: boolean;
  /** How the whole moves; it hovers where nothing is said. */
  readonly gait?: Habit;
  /** Its tin parts from back to front; they fly apart when it breaks. */
  readonly pieces: Readonly<Record<string, Piece>>;
}

export interface Piece {
  readonly at: Point;
  readonly turn?: number;
  /** How high a flat part looks that is seen at an angle; 1 is from above. It can spin under it. */
  readonly flat?: number;
  readonly habit?: Habit;
  /** Can be seen through, so it gets no common contour. */
  readonly glass?: boolean;
  paint(brush: Brush): void;
}

/** All of it in one painting, as it stands still. */
export function paintToy(brush: Brush, { pieces }: Toy): void {
  for (const { at, turn = 0, flat = 1, paint } of Object.values(pieces))
    brush.at(at[0], at[1], rad(turn), 1, () => paint(brush), flat);
}

/** The bone of a piece, on the one that carries it. A flat piece turns under a bone that squeezes it. */
export function bonesOf(
  name: string,
  { at: [x, y], turn = 0, flat }: Pick<Piece, "at" | "turn" | "flat">,
  on: string,
): Record<string, Bone> {
  if (!flat) return { [name]: { on, x, y, rotate: turn } };
  return { [`${name}Tilt`]: { on, x, y, scaleY: flat }, [name]: { on: `${name}Tilt` } };
}
