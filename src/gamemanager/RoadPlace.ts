import type { Point } from "./Point.ts";

/** A stretch of a race's road, as the objects on it know it. */
export interface RoadPlace {
  /** Whether it is drawn: not yet passed by the camera and within its reach. */
  isVisible(): boolean;
  /** Screen units for one road unit at the road position z, as last projected. */
  projectionScaleAt(z: number): number;
  /** 1 where things are seen in full. What the player has passed fades, or it would hide him. */
  visibilityAt(z: number): number;
  /** Replaces a position on the road by the place on the screen where things that stand there are drawn. */
  projectToScreen(point: Point): void;
}
