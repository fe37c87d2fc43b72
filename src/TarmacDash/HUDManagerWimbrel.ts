import type { Batch } from "../platform/graphics/Batch.ts";
import type { AnimationEvent, AnimationEventListener } from "../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";

/** Everything that is drawn over a race, and the buttons that fingers steer with. */
export class HUDManagerWimbrel implements AnimationEventListener {
  /** The race stands still until the count-down is over. */
  countDownEnded = false;
  /** Hands that show a new player where to press; the kart clears them when he does. */
  steerLeftHint = false;
  steerRightHint = false;
  itemHint = false;
  /** Set on the last lap: plays the banner once. */
  finalLapShown = false;
  /** The item button. A kart that receives an item plays its shuffle animation here. */
  itemSkeleton: GameSkeleton | null = null;
  /** Short cheers in the middle of the screen. */
  popUpSkeleton: GameSkeleton | null = null;

  update(): void {}
  paint(_batch: Batch): void {}

  /** Returns whether the press hit a button of the race. */
  touchPressed(_pointer: number, _x: number, _y: number): boolean {
    return false;
  }

  touchReleased(_pointer: number, _x: number, _y: number): boolean {
    return false;
  }

  handlePauseButton(_x: number, _y: number): boolean {
    return false;
  }

  /** A coin was collected. Five of them fill the boost meter. */
  addBoostCharge(): void {}

  /** The boost is over. */
  resetBoostMeter(): void {}

  onAnimationEvent(_event: Readonly<AnimationEvent>): void {}
  onAnimationComplete(_id: number): void {}
  onAnimationSwitched(): void {}
}
