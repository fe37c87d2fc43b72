import type { Racer } from "../../cast/Racer.ts";
import type { Brush } from "../../paint/Brush.ts";
import type { Point } from "../../paint/maths.ts";
import type { Side } from "../mirror.ts";

/** A toy plane seen from above and a little behind: nose up, its middle at (0, 0), about 130 pixels wide. */
export interface Plane {
  /** The game knows it as "P" and this number. */
  readonly number: number;
  /** Its one big colour. */
  readonly colour: string;
  readonly pilot: Racer;
  /** Where the middle of the pilot's head is, and how far the head is turned, in radians. */
  readonly seat: Point;
  readonly gaze: number;
  readonly propellers: readonly Propeller[];
  /** Painted below the hull; a bank squeezes them. */
  wings(brush: Brush, side: Side): void;
  /** Painted once over both wings: hull, tail and cockpit. */
  hull(brush: Brush): void;
  /** What crosses the hull before the pilot, such as the upper wing of a biplane. */
  over?(brush: Brush): void;
}

export interface Propeller {
  readonly at: Point;
  readonly radius: number;
  readonly hub: string;
  /** A rotor lies flat over the plane. */
  readonly flat?: boolean;
}
