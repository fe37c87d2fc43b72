import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { PlayerBody } from "../PlayerBody.ts";
import type { PlayerMovement } from "../PlayerMovement.ts";
import { StateId } from "./PlayerState.ts";
import { PlayerStateMoveAbstract } from "./PlayerStateMoveAbstract.ts";

const IDLE = PlatformService.getAnimID("idle");
const FOR_EVER = -1;

/** The plane flies where the player steers it. */
export class PlayerStatePlaneFly extends PlayerStateMoveAbstract {
  readonly id = StateId.PLANE_FLY;

  constructor(
    player: PlayerBody,
    private readonly movement: PlayerMovement,
  ) {
    super(player);
  }

  enterState(): void {
    const { player } = this;
    player.animation?.setAnimation(IDLE, true, FOR_EVER);
    player.targetPoint.setPoint(player.position);
  }

  protected override applyMovement(): void {
    this.movement.applyMovement();
  }

  /** Does nothing, because the plane's nose always points the same way. */
  protected override updateDirection(): void {}
}
