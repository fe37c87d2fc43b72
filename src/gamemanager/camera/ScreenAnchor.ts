import type { Point } from "../geometry/Point.ts";
import { CameraController } from "./CameraController.ts";
import type { ScreenRelative } from "./CameraRig.ts";

/** Keeps an object at its place on the screen, nearer to the middle when the camera zooms in. */
export class ScreenAnchor {
  /** Of the camera when the object was first placed; 0 before that. */
  private width = 0;
  private height = 0;
  private offsetX = 0;
  private offsetY = 0;

  /** The object is placed anew when the camera jumps. */
  constructor(object: ScreenRelative) {
    CameraController.screenRelativeObjects.add(object);
  }

  place(position: Point, followsX = true, followsY = true): void {
    const { cameraRect } = CameraController;
    if (cameraRect.getWidth() === 0) return;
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
