import { Part } from "../entity/Part.ts";
import type { Point } from "../geometry/Point.ts";
import { mapCamera } from "../map/mapCamera.ts";
import { CameraController } from "./CameraController.ts";
import type { ScreenRelative } from "./CameraRig.ts";

/** Keeps an object in its place on the screen. When the camera zooms in, the object moves towards the middle. */
export class ScreenAnchor extends Part {
  /** The camera's size when the object was first placed, or 0 before that. */
  private width = 0;
  private height = 0;
  private offsetX = 0;
  private offsetY = 0;

  /** The object keeps the place on the screen that it has when `place` first runs. */
  constructor(object: ScreenRelative) {
    super();
    CameraController.screenRelativeObjects.add(object);
  }

  place(position: Point, followsX = true, followsY = true): void {
    // While a level loads, switches may already ask for places.
    if (!mapCamera.current) return;
    const { cameraRect } = CameraController;
    const centreX = cameraRect.getCenterX();
    const centreY = cameraRect.getCenterY();
    if (this.width === 0) {
      this.width = cameraRect.getWidth();
      this.height = cameraRect.getHeight();
      this.offsetX = centreX - position.x;
      this.offsetY = centreY - position.y;
    }
    if (followsX) position.x = centreX - (this.offsetX * cameraRect.getWidth()) / this.width;
    if (followsY) position.y = centreY - (this.offsetY * cameraRect.getHeight()) / this.height;
  }
}
