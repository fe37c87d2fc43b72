import { Utility } from "../../gamemanager/Utility.ts";

const GRAVITY = 15;
const FALL_LIMIT = 999;
const GLIDE_GRAVITY = 4;
const GLIDE_FALL_LIMIT = 50;
/** Only the rise of a jump is used: how far it goes is up to the kart's speed. */
const ANY_LENGTH = 10000;

/** How a kart jumps, flies and comes down again. */
export class KartMotion {
  /** Above the road; 0 on the ground. */
  height = 0;
  /** On the way up to where the glide begins. */
  flying = false;
  gliding = false;
  /** How fast the kart is in the air, and how well it steers there, as a share of what it had on the ground. */
  speedFactor = 1;
  private takeOffSpeed = 1;
  /** Rises below 0, as everything on the screen. */
  private verticalSpeed = 0;
  private previousHeight = 0;

  /** What a ramp does to the kart: the value is the height of the jump and the speed factor, joined by "-". */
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

  /** Flies or glides, rather than jumps. */
  get isFlight(): boolean {
    return this.flying || this.gliding;
  }

  /** Whether it left the ground in this step. */
  get tookOff(): boolean {
    return this.previousHeight === 0 && this.height > 0;
  }

  get landed(): boolean {
    return this.previousHeight > 0 && this.height === 0;
  }

  /** The speed that the kart keeps until it lands. */
  get airSpeed(): number {
    return this.takeOffSpeed * this.speedFactor;
  }
}
