import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { Selectable } from "../../gamemanager/gui/Selectable.ts";
import { savedFlag } from "../../platform/files/SavedValue.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { reportGarage } from "./reportGarage.ts";

const hasUpgraded = savedFlag("purchaseTutShown");
const isReported = savedFlag("TutorialShown");

const CLICK = PlatformService.getAnimID("click");
const BLANK = PlatformService.getAnimID("blank");
/** Below this height there is no room for the hand under its finger, so it points from above. */
const LOWEST = 560;
/** The hand also needs room beside its finger. */
const RIGHTMOST = 1180;
const CORNER = 18;

/**
 * An animated finger that shows a new player how to buy the first upgrade. While it points at a button, no other one
 * works.
 */
export class TutorialManager {
  private target: Selectable | null = null;
  private readonly finger = makeFigure(
    null,
    new SkeletonResources("Images/GUITarmacDash/tutorialFinger", 0.2),
    0,
    0,
  );

  constructor() {
    this.finger.begin(BLANK, -1);
  }

  get isDone(): boolean {
    return hasUpgraded.value;
  }

  get isPointing(): boolean {
    return this.target !== null;
  }

  /** Points at a button. Keys and pads can reach no other one, either. */
  pointAtObject(target: Selectable): void {
    this.target = target;
    this.finger.begin(CLICK, -1);
    ButtonSelector.clear();
    ButtonSelector.addSelectableIfAbsent(target, true);
  }

  update(): void {
    const { target, finger } = this;
    if (!target) return;
    const isLow = target.getCenterY() > LOWEST;
    // Point at a corner, so that the word on the button stays readable and the finger doesn't seem to mean the next
    // button.
    const toSide = target.getSelectableWidth() / 2 - CORNER;
    const toEdge = target.getSelectableHeight() / 2 - CORNER;
    const y = target.getCenterY() + (isLow ? -toEdge : toEdge);
    finger.skeleton.setPosition(Math.min(target.getCenterX() + toSide, RIGHTMOST), y);
    finger.skeleton.getRootBone()?.setScaleY(isLow ? -1 : 1);
    finger.update();
  }

  paint(batch: Batch): void {
    if (this.target) paintFigure(batch, this.finger);
  }

  clear(): void {
    if (!this.target) return;
    this.target = null;
    this.finger.begin(BLANK, -1);
    ButtonSelector.clear();
  }

  complete(): void {
    hasUpgraded.value = true;
    this.clear();
    if (isReported.value) return;
    reportGarage("TutorialComplete", {});
    isReported.value = true;
  }
}
