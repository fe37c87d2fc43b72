import { Utility } from "../../gamemanager/Utility.ts";

const GRAVITY = 15;
const FALL_LIMIT = 999;
const GLIDE_GRAVITY = 4;
const GLIDE_FALL_LIMIT = 50;
/** A distance for `getJumpVelocity`. It doesn't matter, because only the upward speed is used. */
const ANY_LENGTH = 10000;

/** Moves a kart up and down when it jumps or flies. */
export class KartMotion {
  /** The height above the road. 0 is on the ground. */
  height = 0;
  /** True while the kart rises to the point where its glide begins. */
  flying = false;
  gliding = false;
  /** The factor for speed and steering in the air, compared with those on the ground. */
  speedFactor = 1;
  private takeOffSpeed = 1;
  /** Negative while the kart rises, because y runs down on the screen. */
  private verticalSpeed = 0;
  private previousHeight = 0;

  /**
   * Lets a ramp throw the kart into the air. The value holds the height of the jump and the speed factor, joined by
   * "-".
   */
  takeOff(value: string, speed: number, flying: boolean): void {
    const [height, speedFactor, ...more] = Utility.parseFloats(value.split("-"));
    if (height === undefined || speedFactor === undefined || more.length > 0) {
      throw new Error(`A jump needs a height and a speed factor: "${value}"`);
    }
    this.verticalSpeed = Utility.getJumpVelocity(height, ANY_LENGTH, GRAVITY).y;
    this.takeOffSpeed = speed;
    this.speedFactor = speedFactor;
    this.flying = flying;
    this.gliding = false;
  }

  step(): void {
    this.previousHeight = this.height;
    this.height = Math.max(0, this.height - this.verticalSpeed);
    if (this.height === 0) this.rest();
    else if (this.gliding)
      this.verticalSpeed = Math.min(this.verticalSpeed + GLIDE_GRAVITY, GLIDE_FALL_LIMIT);
    else this.fall();
  }

  private rest() {
    this.verticalSpeed = 0;
    this.speedFactor = 1;
    this.flying = false;
    this.gliding = false;
  }

  private fall() {
    this.verticalSpeed = Math.min(this.verticalSpeed + GRAVITY, FALL_LIMIT);
    if (!this.flying || this.verticalSpeed < 0) return;
    this.flying = false;
    this.gliding = true;
  }

  get isInAir(): boolean {
    return this.height > 0;
  }

  /** True if the kart flies or glides, false if it jumps. */
  get isFlight(): boolean {
    return this.flying || this.gliding;
  }

  /** True if the kart has left the ground in this step. */
  get tookOff(): boolean {
    return this.previousHeight === 0 && this.height > 0;
  }

  get landed(): boolean {
    return this.previousHeight > 0 && this.height === 0;
  }

  /** The speed of the kart until it lands. */
  get airSpeed(): number {
    return this.takeOffSpeed * this.speedFactor;
  }
}
