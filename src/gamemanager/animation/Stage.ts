import type { Point } from "../geometry/Point.ts";

/** How the camera sees a place on the road. */
export interface RoadSight {
  /** Road units ahead of the camera. */
  readonly depth: number;
  /** Screen units for one road unit, as last projected. */
  readonly scale: number;
  /** 1 where things are seen in full. What the player has passed fades, or it would hide him. */
  readonly visibility: number;
}

/** A stretch of a race's road, as the objects on it know it. */
export interface RoadPlace {
  /** Whether it is drawn: not yet passed by the camera and within its reach. */
  isVisible(): boolean;
  /** The answer is good until any stretch is asked again. */
  lookAt(position: Readonly<Point>): RoadSight;
  /** Replaces a position on the road by the place on the screen where things that stand there are drawn. */
  projectToScreen(point: Point): void;
}
