import { needBone } from "../../gamemanager/gui/figures.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";

const STIFFNESS = 0.13;
const DAMPING = 0.17;

/** Is pulled to its rest, and swings past it a few times. */
class Spring {
  value = 0;
  speed = 0;
  rest = 0;

  step(): void {
    this.speed += (this.rest - this.value) * STIFFNESS - this.speed * DAMPING;
    this.value += this.speed;
  }
}

/** Rocks and presses a kart's picture, whatever animation it plays. Its box stays as it is. */
export class Suspension {
  /** Degrees to the left. */
  readonly tilt = new Spring();
  /** The share of its height by which the kart is pressed down. */
  readonly press = new Spring();
  /** Degrees by which its top leans to the right while its wheels stay level. */
  readonly lean = new Spring();
  private readonly bone: Bone;

  constructor(kart: GameSkeleton) {
    this.bone = needBone(kart, "springs");
  }

  /** A blow from the right, or below 0 from the left. 1 is another kart running into this one. */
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
