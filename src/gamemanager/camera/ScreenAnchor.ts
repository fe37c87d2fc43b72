import { Part } from "../entity/Part.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { CameraController } from "./CameraController.ts";
import type { ScreenRelative } from "./CameraRig.ts";

/** Keeps an object in its place on the screen. When the camera zooms in, the object moves towards the middle. */
export class ScreenAnchor extends Part {
  /** The camera's size when the object was first placed, or 0 before that. */
  private width = 0;
  private height = 0;
  private offsetX = 0;
  private offsetY = 0;

  /** The object keeps its place within `picture`. It is placed again after a jump of the camera. */
  constructor(
    object: ScreenRelative,
    private readonly picture: Readonly<Rect> = CameraController.cameraRect,
  ) {
    super();
    CameraController.screenRelativeObjects.add(object);
  }

  place(position: Point, followsX = true, followsY = true): void {
    const { cameraRect } = CameraController;
    if (cameraRect.getWidth() === 0) return;
    const centreX = cameraRect.getCenterX();
    const centreY = cameraRect.getCenterY();
    if (this.width === 0) {
      const { picture } = this;
      this.width = picture.getWidth();
      this.height = picture.getHeight();
      this.offsetX = picture.getCenterX() - position.x;
      this.offsetY = picture.getCenterY() - position.y;
    }
    if (followsX) position.x = centreX - (this.offsetX * cameraRect.getWidth()) / this.width;
    if (followsY) position.y = centreY - (this.offsetY * cameraRect.getHeight()) / this.height;
  }
}
