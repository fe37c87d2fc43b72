import { needBone } from "../gamemanager/figures.ts";
import type { Bone } from "../skeletal/Bone.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";

const STIFFNESS = 0.13;
const DAMPING = 0.17;

/** Is pulled to its rest, and swings past it a few times. */
class Spring {
  value = 0;
  speed = 0;

  pullTo(rest: number): void {
    this.speed += (rest - this.value) * STIFFNESS - this.speed * DAMPING;
    this.value += this.speed;
  }
}

/** Rocks and presses a kart's picture, whatever animation it plays. Its box stays as it is. */
export class Suspension {
  /** The share of its height by which the kart is pressed down for now. */
  load = 0;
  /** Degrees to the left. */
  private readonly tilt = new Spring();
  private readonly press = new Spring();
  private readonly bone: Bone;

  constructor(kart: GameSkeleton) {
    this.bone = needBone(kart, "springs");
  }

  /** A blow from the right, or below 0 from the left. 1 is another kart running into this one. */
  knock(force: number): void {
    this.tilt.speed += 4.5 * force;
    this.press.speed += 0.055 * Math.abs(force);
  }

  /** `restTilt` is how the kart would stand if nothing knocked it. */
  update(restTilt: number): void {
    const { tilt, press, bone } = this;
    tilt.pullTo(restTilt);
    press.pullTo(this.load);
    bone.rotation = tilt.value;
    bone.scaleX = 1 + press.value / 2;
    bone.scaleY = 1 - press.value;
  }
}
