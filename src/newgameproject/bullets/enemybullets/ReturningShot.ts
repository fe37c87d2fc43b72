import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { mapRects } from "../../../gamemanager/map/mapRects.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { WarningIndicator } from "../../enemies/WarningIndicator.ts";
import { Bullet } from "../Bullet.ts";

/** A shot that leaves through the top of the screen and comes down again. A sign at the edge shows where. */
export class ReturningShot extends Bullet {
  /** The place where it comes down. Only x matters. */
  readonly landing = new Point();
  private readonly sign = new WarningIndicator(-1, false);

  get isAnnounced(): boolean {
    return this.position.y < CameraController.cameraRect.top;
  }

  override update(): void {
    super.update();
    if (!this.isAnnounced) return;
    this.landing.y = this.position.y;
    this.sign.update(this.landing);
  }

  /** Paints the sign with the trails, because the shot itself isn't drawn above the screen. */
  override paintTrail(batch: Batch, camera: Point): void {
    super.paintTrail(batch, camera);
    if (this.isAnnounced && !this.hide) this.sign.paint(batch, camera);
  }

  /** Keeps the shot while it is above the screen, because it comes back. */
  protected override checkForRemove(): void {
    if (this.position.y > mapRects.objectRemove.top) super.checkForRemove();
  }

  protected override deallocateOwn(): void {
    this.sign.deallocate();
    super.deallocateOwn();
  }
}
