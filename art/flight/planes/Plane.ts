import type { Racer } from "../../cast/Racer.ts";
import type { Brush } from "../../paint/Brush.ts";
import type { Point } from "../../paint/maths.ts";
import type { Side } from "../mirror.ts";

/**
 * A toy plane, seen from above and a little from behind. Its nose points up, its middle is at (0, 0), and it is about
 * 130 pixels wide.
 */
export interface Plane {
  /** The game calls the plane "P" and this number. */
  readonly number: number;
  /** The main colour of the plane. */
  readonly colour: string;
  readonly pilot: Racer;
  /** The place of the middle of the pilot's head, and how far the head is turned, in radians. */
  readonly seat: Point;
  readonly gaze: number;
  readonly propellers: readonly Propeller[];
  /** Paints the wings, which lie below the hull. They look shorter when the plane leans over. */
  wings(brush: Brush, side: Side): void;
  /** Paints hull, tail and cockpit over both wings. */
  hull(brush: Brush): void;
  /** Paints things that cross the hull, such as the upper wing of a biplane. The pilot sits in front of them. */
  over?(brush: Brush): void;
}

export interface Propeller {
  readonly at: Point;
  readonly radius: number;
  readonly hub: string;
  /** True for a rotor, which lies flat over the plane. */
  readonly flat?: boolean;
}
