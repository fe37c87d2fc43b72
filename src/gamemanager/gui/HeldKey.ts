import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { ButtonSelector } from "./ButtonSelector.ts";

/** The size of a button under a finger. */
export const HELD_SCALE = 0.94;

/**
 * Buttons act when the finger leaves, but give way as soon as it touches them. A figure hangs what gives way on a bone
 * "<name of the box>_held", which no animation moves.
 */
export class HeldKey {
  private bone: Bone | null = null;
  private box = "";

  hold({ skeleton }: GameSkeleton, box: string): void {
    this.release();
    this.box = box;
    this.bone = skeleton.findBone(`${box}_held`);
    this.bone?.setUniformScale(HELD_SCALE);
  }

  /** The button that a finger clicks: the one where it is lifted, if it has taken that one. Keys only come up. */
  lift(box: string): string {
    const isClick = box === this.box || !ButtonSelector.pointerMode;
    this.release();
    return isClick ? box : "";
  }

  release(): void {
    this.bone?.setUniformScale(1);
    this.bone = null;
    this.box = "";
  }
}
