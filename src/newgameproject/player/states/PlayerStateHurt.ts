import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { flightSounds } from "../../sound/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { PlayerBody } from "../PlayerBody.ts";
import type { PlayerMovement } from "../PlayerMovement.ts";
import { PlayerState, StateId } from "./PlayerState.ts";

const SHOCK = PlatformService.getAnimID("shock");

/** Winces, and flies on meanwhile. */
export class PlayerStateHurt extends PlayerState {
  readonly id = StateId.HURT;
  /** By current, and not by a blow. */
  isShock = false;
  private hasEnded = false;

  constructor(
    player: PlayerBody,
    private readonly movement: PlayerMovement,
  ) {
    super(player);
  }

  enterState(): void {
    const { player } = this;
    const animation = this.isShock ? SHOCK : this.chooseAnimation();
    this.hasEnded = !player.gameSkeleton?.skeleton.data.findAnimationById(animation);
    if (!this.hasEnded) player.animation?.setAnimation(animation, true, 1);
    SoundRegistry.playSound(flightSounds.playerHurt, false);
  }

  private chooseAnimation(): number {
    const { constants, movementType, grounded } = this.player;
    if (movementType === "air") return constants.getAnimation("skyHurt");
    if (movementType === "water") return constants.getAnimation("waterFloatHurt");
    return constants.getAnimation(grounded ? "hurt" : "inAirHurt");
  }

  override stateAnimationComplete(): void {
    this.hasEnded = true;
  }

  updateState(): number | null {
    this.movement.applyMovement();
    return this.hasEnded ? StateId.PLANE_FLY : null;
  }
}
