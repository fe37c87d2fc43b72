import type { Entity } from "../entity/Entity.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";

/** What the camera needs from the map over which it moves. */
export interface MapView {
  /**
   * The point of the world in the top left corner of the screen, without zoom. Everything that is drawn subtracts it.
   */
  readonly cameraPoint: Point;
  /** The same point before the last step. */
  readonly previousCameraPoint: Point;
  readonly bounds: Rect;
  /** The objects that are on the map. Members of waves come later. */
  readonly entities: { has(entity: Entity): boolean };
}
