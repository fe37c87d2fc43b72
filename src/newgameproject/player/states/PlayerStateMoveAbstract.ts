import { Utility } from "../../../gamemanager/Utility.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { PlayerState } from "./PlayerState.ts";

/** The player runs in the directions that are held. Planes fly instead, and a dying player doesn't move. */
export abstract class PlayerStateMoveAbstract extends PlayerState {
  protected targetSpeed = 0;
  /** The share of the missing speed that he gains in each step. */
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

  /** Sets a lower speed on slopes. */
  protected setRunSpeed(): void {
    const { config, slopeAngle } = this.player;
    this.targetSpeed = config.runSpeed * Math.cos((slopeAngle * Math.PI) / 180);
  }

  protected stopRunning(): void {
    this.targetSpeed = 0;
  }
}
