import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { PlayerBody } from "../PlayerBody.ts";
import type { PlayerMovement } from "../PlayerMovement.ts";
import { StateId } from "./PlayerState.ts";
import { PlayerStateMoveAbstract } from "./PlayerStateMoveAbstract.ts";

const IDLE = PlatformService.getAnimID("idle");
const FOR_EVER = -1;

/** Flies where the player leads it. */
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

  /** Its nose stays where it is, whatever way it flies. */
  protected override updateDirection(): void {}
}
