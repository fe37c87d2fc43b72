import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";

/** The size of a button under a finger. */
export const HELD_SCALE = 0.94;

/**
 * Buttons act when the finger leaves, but give way as soon as it touches them. A figure hangs what gives way on a bone
 * "<name of the box>_held", which no animation moves.
 */
export class HeldKey {
  private bone: Bone | null = null;

  hold({ skeleton }: GameSkeleton, box: string): void {
    this.release();
    this.bone = skeleton.findBone(`${box}_held`);
    this.bone?.setUniformScale(HELD_SCALE);
  }

  release(): void {
    this.bone?.setUniformScale(1);
    this.bone = null;
  }
}
