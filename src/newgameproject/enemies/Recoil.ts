import { Part } from "../../gamemanager/entity/Part.ts";
import type { Bone } from "../../skeletal/Bone.ts";

const KICK = 0.11;
const STIFFNESS = 0.16;
/** The part of the swing's speed that is left after each step. */
const SWING = 0.8;
const STILL = 0.004;

/** Makes a toy duck when it fires, and spring up again. */
export class Recoil extends Part {
  private squeeze = 0;
  private speed = 0;

  constructor(private readonly bone: Bone | null) {
    super();
  }

  /** Starts the swing, unless the toy is still swinging from its last shot. */
  start(): void {
    if (this.squeeze === 0) this.speed = KICK;
  }

  /** Call this after the figure has taken its pose. */
  update(): void {
    if (this.squeeze === 0 && this.speed === 0) return;
    this.speed = (this.speed - this.squeeze * STIFFNESS) * SWING;
    this.squeeze += this.speed;
    if (Math.abs(this.squeeze) + Math.abs(this.speed) < STILL) this.squeeze = this.speed = 0;
    if (!this.bone) return;
    this.bone.scaleX = 1 + this.squeeze;
    this.bone.scaleY = 1 - this.squeeze;
  }
}
