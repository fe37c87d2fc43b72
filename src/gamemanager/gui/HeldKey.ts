import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { ButtonSelector } from "./ButtonSelector.ts";

/** The size of a button while a finger presses it, as a share of its normal size. */
export const HELD_SCALE = 0.94;

/**
 * Makes a button smaller as soon as a finger touches it, because the button acts only when the finger leaves. The parts
 * that shrink hang on a bone "<name of the box>_held", which no animation moves.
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

  /**
   * Returns the box that was clicked: the finger must have pressed and left the same one. Keys count without a press.
   * Returns an empty text if there was no click.
   */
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
