import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import { GameApp, type InputDevice } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { HintText } from "./HintText.ts";
import { findLessonHint } from "./lessonHints.ts";

/** Over the foot of the scene, seen from its middle: how it is done. */
const HINT_Y = 230;
const KNOWN = "airStrike";
/** What the pictures of each device's hands and keys are called. */
const TOOLS: readonly (readonly [name: string, devices: readonly InputDevice[]])[] = [
  ["finger", ["pointer"]],
  ["cap", ["keyboard"]],
  ["key", ["keyboard"]],
  ["stick", ["pad"]],
];

/** Shows how something is done, some times with full attention and then for as long as somebody looks. */
export class TutorialScene implements AnimationEventListener {
  /** The player has seen it often enough to go on. */
  isSeen = false;
  private readonly figure: GameSkeleton | null;
  private readonly animation: number;
  private readonly hint: HintText | null;
  private x = 0;
  private y = 0;

  constructor(
    readonly name: string,
    private readonly loops: number,
    resources: SkeletonResources | null,
  ) {
    this.figure = resources && makeFigure(this, resources, 0, 0);
    const isKnown = this.figure?.skeleton.data.findAnimation(name);
    this.animation = PlatformService.getAnimID(isKnown ? name : KNOWN);
    const words = findLessonHint(name);
    this.hint = words && new HintText(words);
  }

  begin(): void {
    this.isSeen = this.figure === null;
    this.figure?.begin(this.animation, this.loops);
  }

  /** By its middle. */
  moveTo(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.figure?.skeleton.setPosition(x, y);
    this.figure?.skeleton.updateWorldTransform();
  }

  update(): void {
    this.figure?.update();
    for (const slot of this.figure?.skeleton.slots ?? [])
      if (slot.attachment && !isAtHand(slot.attachment.name)) slot.setAttachment(null);
  }

  paint(batch: Batch): void {
    if (this.figure) paintFigure(batch, this.figure);
    if (!this.hint) return;
    const { x, y } = this;
    // The words leave the screen together with the scene.
    this.hint.paint(batch, x, y + HINT_Y, SCREEN_WIDTH, -SCREEN_WIDTH);
  }

  dispose(): void {
    this.figure?.dispose();
  }

  onAnimationComplete(): void {
    this.isSeen = true;
    this.figure?.begin(this.animation, -1);
  }
}

/** Nobody is shown keys that he doesn't have. */
function isAtHand(picture: string): boolean {
  const [, devices] = TOOLS.find(([name]) => picture.startsWith(name)) ?? [];
  return devices?.includes(GameApp.device) ?? true;
}
