/*
 * Plays one hurt animation while the movement goes on, then returns to `PLANE_FLY`. `updateState`
 * waits for `hasEnded`, which the end of the animation sets. `isShock` must be set before
 * `enterState` and isn't reset here.
 */
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { FlyingState, StateId } from "./PlayerState.ts";

const SHOCK = PlatformService.getAnimID("shock");

/** The player winces and flies on. */
export class PlayerStateHurt extends FlyingState {
  readonly id = StateId.HURT;
  /** True after an electric shock. */
  isShock = false;
  private hasEnded = false;

  enterState(): void {
    const { player } = this;
    const animation = this.isShock ? SHOCK : this.chooseAnimation();
    // An animation that the figure lacks could never report its end and would hold the player in
    // this state. It counts as ended at once, so the first update already leads back to flying.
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
