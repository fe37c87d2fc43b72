import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { FlyingState, StateId } from "./PlayerState.ts";

const IDLE = PlatformService.getAnimID("idle");
const FOR_EVER = -1;

/** Flies where the player leads it. */
export class PlayerStatePlaneFly extends FlyingState {
  readonly id = StateId.PLANE_FLY;

  enterState(): void {
    const { player } = this;
    player.animation?.setAnimation(IDLE, true, FOR_EVER);
    player.targetPoint.setPoint(player.position);
  }

  updateState(): number | null {
    this.movement.applyMovement();
    return null;
  }
}
