/*
 * Loops the run animation and never asks for another state, so the change must come from outside.
 */
import { PlayerState, StateId } from "./PlayerState.ts";

const FOR_EVER = -1;

/** The state before the first one. */
export class PlayerStateEmpty extends PlayerState {
  readonly id = StateId.EMPTY;

  enterState(): void {
    this.player.animation?.setAnimation(this.player.constants.getAnimation("run"), true, FOR_EVER);
  }

  updateState(): null {
    return null;
  }
}
