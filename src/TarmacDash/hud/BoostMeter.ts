import { needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";

const CHARGE_OF_A_COIN = 0.2;
const STEP = 0.01;
const LINES_ENTER = PlatformService.getAnimID("boostLines_enter");
const LINES_LOOP = PlatformService.getAnimID("boostLines_loop");
const LINES_EXIT = PlatformService.getAnimID("boostLines_exit");

/** What the meter needs to know of the kart. */
interface BoostedKart {
  readonly isBoosting: boolean;
  startBoost(): void;
  /** The part of the boost that is left, from 1 to 0. */
  boostRemaining(): number;
}

/** The meter that coins fill. When it is full, it starts the boost, and then shows how much of it is left. */
export class BoostMeter implements AnimationEventListener {
  private charge = 0;
  /** Follows the charge slowly, so that the player sees every coin count. */
  private shown = 0;
  private readonly fill: Bone;

  constructor(
    private readonly frame: GameSkeleton,
    private readonly lines: GameSkeleton,
  ) {
    this.fill = needBone(frame, "fill");
    lines.setListener(this);
    this.showFill("smallFill");
  }

  addCharge(): void {
    this.charge = Math.min(this.charge + CHARGE_OF_A_COIN, 1);
  }

  update(kart: BoostedKart | null): void {
    this.shown = Utility.moveTowards(this.shown, this.charge, STEP);
    if (kart && this.shown >= 1 && !kart.isBoosting) {
      kart.startBoost();
      this.lines.setAnimation(LINES_ENTER, 1);
      this.showFill("useFill");
    }
    if (kart?.isBoosting) this.charge = kart.boostRemaining();
    this.fill.setScaleX(this.shown);
    this.lines.update();
  }

  reset(): void {
    this.charge = 0;
    this.shown = 0;
    this.lines.setAnimation(LINES_EXIT, 1);
    this.showFill("smallFill");
  }

  paint(batch: Batch): void {
    paintFigure(batch, this.lines);
  }

  private showFill(attachment: string) {
    this.frame.showPart("smallFill", attachment);
  }

  onAnimationComplete(id: number): void {
    if (id === LINES_ENTER) this.lines.setAnimation(LINES_LOOP, -1);
  }
}
