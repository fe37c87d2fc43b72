import type { Brush } from "../../paint/Brush.ts";
import type { Point } from "../../paint/maths.ts";

/** A toy of the wind-up army, seen from above, its face down the screen. */
export interface Toy {
  readonly name: string;
  readonly size: Point;
  /** It stands on the land, so it neither bobs nor throws its shadow far. */
  readonly ground?: boolean;
  /** Its tin parts from back to front; they fly apart when it breaks. */
  readonly pieces: Readonly<Record<string, Piece>>;
}

export interface Piece {
  readonly at: Point;
  readonly turn?: number;
  /** How high a flat part looks that is seen at an angle; 1 is from above. It can spin under it. */
  readonly flat?: number;
  readonly spins?: boolean;
  readonly flutters?: boolean;
  /** Degrees it swings to and fro. */
  readonly sways?: number;
  readonly shakes?: boolean;
  readonly flickers?: boolean;
  /** Can be seen through, so it gets no common contour. */
  readonly glass?: boolean;
  paint(brush: Brush): void;
}
