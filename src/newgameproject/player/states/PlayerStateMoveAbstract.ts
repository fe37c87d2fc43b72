import { Utility } from "../../../gamemanager/Utility.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { PlayerState } from "./PlayerState.ts";

/** Runs as held directions say. A plane flies instead, and who is dying lies where he fell. */
export abstract class PlayerStateMoveAbstract extends PlayerState {
  protected targetSpeed = 0;
  /** Part of the way to it that he comes in each step. */
  protected speedEasing = 0;

  updateState(): number | null {
    this.stopRunning();
    this.updateDirection();
    this.applyMovement();
    return null;
  }

  protected applyMovement(): void {
    const { targetSpeed, speedEasing, player } = this;
    const { velocity, position, moveDirection, timeScale } = player;
    velocity.x = player.held.has(TX4Action.STOP_PLAYER)
      ? Utility.dampToZero(velocity.x, speedEasing)
      : Utility.lerp(velocity.x, targetSpeed, speedEasing);
    position.x += velocity.x * moveDirection * timeScale;
  }

  protected updateDirection(): void {
    const { held } = this.player;
    if (held.has(TX4Action.RIGHT)) this.run(1);
    else if (held.has(TX4Action.LEFT)) this.run(-1);
  }

  private run(direction: 1 | -1): void {
    this.player.facing = direction;
    this.player.moveDirection = direction;
    this.setRunSpeed();
  }

  /** Uphill and downhill, he covers less of the way ahead. */
  protected setRunSpeed(): void {
    const { config, slopeAngle } = this.player;
    this.targetSpeed = config.runSpeed * Math.cos((slopeAngle * Math.PI) / 180);
  }

  protected stopRunning(): void {
    this.targetSpeed = 0;
  }
}
