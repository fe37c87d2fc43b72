/*
 * Shows a red glow that runs through an enter, an optional loop and an exit animation. The
 * callback at the end of each animation picks the next: a staying glow loops until it is hidden,
 * while a flashing one goes straight on to its exit. Only the end of the exit makes it invisible,
 * so hiding takes as long as that animation.
 */
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import { Debug } from "../../platform/Debug.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { ScreenGlow } from "../flight/flight.ts";

const ENTER = PlatformService.getAnimID("hp_enter");
const LOOP = PlatformService.getAnimID("hp_loop");
const EXIT = PlatformService.getAnimID("hp_exit");
/** The picture is drawn upright, so it is turned by this angle. */
const TURN = 90;
/** How far the picture is stretched, for each ratio of the page's height to its width. */
const STRETCHES = [
  [2.11, 1.3],
  [2, 1.25],
  [1.78, 1.2],
  [0, 1.05],
] as const;

/** A red glow along the edges of the screen. It flashes at a hit, or stays until it is hidden. */
export class ScreenRedEffect implements AnimationEventListener, ScreenGlow {
  private readonly figure: GameSkeleton | null;
  private isShown = false;

  constructor(private readonly stays: boolean) {
    const resources = SharedAssets.getSkeleton("Images/GUI/Red_screen_image/redScreen/", 0.67);
    const { screenWidth, screenHeight } = GameManager;
    this.figure = resources && makeFigure(this, resources, screenWidth / 2, screenHeight / 2);
    const { width, height } = GameApp.instance.launcher.canvas;
    // The first ratio that is exceeded wins, so the table must run from large to small. A page of
    // 900 by 400 has 2.25 and gets 1.3, while one of 600 by 400 has 1.5 and gets 1.05.
    const stretch = STRETCHES.find(([ratio]) => height / width > ratio)?.[1] ?? 1;
    this.figure?.skeleton.getRootBone()?.setScale(stretch, 1);
  }

  private get isFading(): boolean {
    return this.figure?.currentAnimation === EXIT;
  }

  show(): void {
    // A staying glow isn't restarted while it is shown, but one that is fading enters again. A
    // flashing glow starts anew with each call.
    if (this.isShown && this.stays && !this.isFading) return;
    this.isShown = true;
    this.figure?.begin(ENTER, 1);
  }

  hide(): void {
    // Without the check for fading, repeated calls would begin the exit again and again.
    if (this.isShown && !this.isFading) this.figure?.setAnimation(EXIT, 1);
  }

  update(): void {
    if (!this.isShown) return;
    this.figure?.skeleton.getRootBone()?.setRotation(TURN);
    this.figure?.update();
  }

  paint(batch: Batch): void {
    if (!this.isShown || !this.figure || CameraController.activeCameraObject) return;
    if (!Debug.isDebugActivated("Hide GameObjects")) paintFigure(batch, this.figure);
  }

  onAnimationComplete(animation: number): void {
    if (animation === EXIT) this.isShown = false;
    else if (this.stays) this.figure?.setAnimation(LOOP, -1);
    else this.hide();
  }
}
