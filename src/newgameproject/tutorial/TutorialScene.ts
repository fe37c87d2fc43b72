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

/** How far the hint lies below the middle of the scene. */
const HINT_Y = 230;
const KNOWN = "airStrike";
/** How the names of pictures begin that show a device, and the devices for which they are shown. */
const TOOLS: readonly (readonly [name: string, devices: readonly InputDevice[]])[] = [
  ["finger", ["pointer"]],
  ["cap", ["keyboard"]],
  ["key", ["keyboard"]],
  ["stick", ["pad"]],
];

/**
 * A small scene that shows how something is done. After `loops` rounds the player can go on, but it repeats as long as
 * he watches.
 */
export class TutorialScene implements AnimationEventListener {
  /** True once the player has seen the scene often enough to go on. */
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

  /** Moves the scene so that its middle is at (x, y). */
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
    // With this margin the words may leave the screen, together with the scene.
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

/** False for pictures of keys that the player's device doesn't have. */
function isAtHand(picture: string): boolean {
  const [, devices] = TOOLS.find(([name]) => picture.startsWith(name)) ?? [];
  return devices?.includes(GameApp.device) ?? true;
}
