/*
 * Plays one light animation at a time over a menu and switches itself off when a single run is
 * complete. Updating and painting do nothing until it shines. If the skeleton is missing, the
 * figure is null and all calls pass without effect.
 */
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

export const FOR_EVER = -1;

/** An effect of light that lies over a menu. */
export class MenuLight implements AnimationEventListener {
  private readonly figure: GameSkeleton | null;
  private isShining = false;

  constructor(private readonly size: number) {
    const light = SharedAssets.loadAdditiveVfxSkeletons(false);
    this.figure = light && makeFigure(this, light, 0, 0);
  }

  /** Once, or for ever, until it is put out. */
  shine(animation: number, loopCount = 1): void {
    this.figure?.skeleton.getRootBone()?.setUniformScale(this.size);
    this.figure?.begin(animation, loopCount);
    this.isShining = true;
  }

  putOut(): void {
    this.isShining = false;
  }

  moveTo(x: number, y: number): void {
    this.figure?.skeleton.setPosition(x, y);
  }

  update(): void {
    if (this.isShining) this.figure?.update();
  }

  paint(batch: Batch): void {
    if (this.isShining && this.figure) paintFigure(batch, this.figure);
  }

  onAnimationComplete(): void {
    // The end of a round counts only for lights with a limited number of loops. One that was
    // started with FOR_EVER shines on until putOut is called.
    if (this.figure?.loopCount !== FOR_EVER) this.putOut();
  }

  onAnimationEvent(): void {}
  onAnimationSwitched(): void {}
}
