import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { FLIGHT } from "../flightBundles.ts";

export const FOR_EVER = -1;

/**
 * An effect of light over a menu. It needs the flight's files and stays dark until they have loaded, so that no menu
 * waits for them.
 */
export class MenuLight implements AnimationEventListener {
  private figure: GameSkeleton | null = null;
  private isShining = false;
  private x = 0;
  private y = 0;

  constructor(private readonly size: number) {}

  /** Plays the effect once, or with `FOR_EVER` until `putOut`. */
  shine(animation: number, loopCount = 1): void {
    this.figure ??= this.loadFigure();
    this.figure?.skeleton.getRootBone()?.setUniformScale(this.size);
    this.figure?.begin(animation, loopCount);
    this.isShining = this.figure !== null;
  }

  private loadFigure(): GameSkeleton | null {
    const light = HTMLAssetsFilter.isBundleLoaded(FLIGHT)
      ? SharedAssets.loadAdditiveVfxSkeletons(false)
      : null;
    return light && makeFigure(this, light, this.x, this.y);
  }

  putOut(): void {
    this.isShining = false;
  }

  moveTo(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.figure?.skeleton.setPosition(x, y);
  }

  update(): void {
    if (this.isShining) this.figure?.update();
  }

  paint(batch: Batch): void {
    if (this.isShining && this.figure) paintFigure(batch, this.figure);
  }

  onAnimationComplete(): void {
    if (this.figure?.loopCount !== FOR_EVER) this.putOut();
  }
}
