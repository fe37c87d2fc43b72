import { needBone } from "../../gamemanager/gui/figures.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";

const STIFFNESS = 0.13;
const DAMPING = 0.17;

/** A value that is pulled to `rest`, and swings past it a few times. */
class Spring {
  value = 0;
  speed = 0;
  rest = 0;

  step(): void {
    this.speed += (this.rest - this.value) * STIFFNESS - this.speed * DAMPING;
    this.value += this.speed;
  }
}

/** Rocks a kart and presses it down, whatever animation it plays. Its collision box doesn't move. */
export class Suspension {
  /** How far the kart is turned to the left, in degrees. */
  readonly tilt = new Spring();
  /** How far the kart is pressed down, as a part of its height. */
  readonly press = new Spring();
  /** How far the top leans to the right while the wheels stay flat, in degrees. */
  readonly lean = new Spring();
  private readonly bone: Bone;

  constructor(kart: GameSkeleton) {
    this.bone = needBone(kart, "springs");
  }

  /**
   * Pushes the kart from the right, or from the left if the force is negative. A force of 1 is a collision with another
   * kart.
   */
  knock(force: number): void {
    this.tilt.speed += 4.5 * force;
    this.press.speed += 0.055 * Math.abs(force);
  }

  update(): void {
    const { tilt, press, lean, bone } = this;
    tilt.step();
    press.step();
    lean.step();
    bone.rotation = tilt.value;
    bone.shearY = -lean.value;
    bone.scaleX = 1 + press.value / 2;
    bone.scaleY = 1 - press.value;
  }
}
