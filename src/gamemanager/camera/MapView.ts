import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";

/** What the camera needs of the map that it moves over. */
export interface MapView {
  /** The point of the world at the top left corner of the unzoomed screen. Whatever is drawn subtracts it. */
  readonly cameraPoint: Point;
  /** Where that was before the last step. */
  readonly previousCameraPoint: Point;
  readonly bounds: Rect;
}
