import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { PlayerState, StateId } from "./PlayerState.ts";

const IDLE = PlatformService.getAnimID("idle");
const FOR_EVER = -1;

/** The plane is where its target point is, in the same step, and climbs with the level. */
export class PlayerStatePlaneFly extends PlayerState {
  readonly id = StateId.PLANE_FLY;

  enterState(): void {
    const { player } = this;
    player.animation?.setAnimation(IDLE, true, FOR_EVER);
    player.targetPoint.setPoint(player.position);
  }

  override exitState(): void {
    if (this.player.movementType === "land") this.player.ground.gravityFactor = 1;
  }

  updateState(): number | null {
    const { player } = this;
    const { targetPoint, position } = player;
    player.movement.steerByKeys();
    if (!isAtEndOfLand()) targetPoint.y += player.flyUpwardVelocity;
    player.movement.keepTargetOnScreen();
    player.look.lean(targetPoint.x - position.x);
    position.setXY(targetPoint.x, targetPoint.y);
    return null;
  }
}

/** There the screen stands still, and the plane with it. */
const isAtEndOfLand = () =>
  CameraController.cameraRect.top <= (PolygonMap.currentMap?.bounds.top ?? Number.NEGATIVE_INFINITY);
