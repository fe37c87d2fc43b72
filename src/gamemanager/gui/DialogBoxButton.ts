import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { NinePatch } from "../../platform/graphics/NinePatch.ts";
import { GameManager } from "../GameManager.ts";
import type { TextBox } from "../text/TextBox.ts";
import type { DialogBoxView } from "./DialogBoxView.ts";
import type { GUIObject } from "./GUIObject.ts";
import { HELD_SCALE } from "./HeldKey.ts";
import type { Selectable } from "./Selectable.ts";

const GROWTH = 0.0855;
const FADE = 15;
const CHOSEN_SCALE = 1.2;
const CLOSING_PASSES = 10;
/** How far the label lies above the middle of the picture, because the picture has a lip at its foot. */
const LIP = 2;

/** One button of a dialog. It grows in, and fades out after it was chosen. */
export class DialogBoxButton implements Selectable {
  /** True while a finger or the Enter key presses it. */
  isHeld = false;

  private scale = 0;
  private labelScale = 1;
  private alpha = 0;
  private isArmed = false;
  private closingPasses = 0;

  constructor(
    readonly index: number,
    readonly rectangle: GUIObject,
    readonly label: TextBox | null,
    private readonly image: NinePatch | null,
    private readonly dialog: DialogBoxView,
  ) {}

  /** Call this when the button is chosen. The dialog reports the choice once the button has faded. */
  startClose(): void {
    if (this.dialog.isChosen) return;
    this.dialog.isChosen = true;
    this.closingPasses = 1;
    this.scale = CHOSEN_SCALE;
  }

  /** Moves the button's animation on by one pass, and draws it. */
  paint(batch: Batch): void {
    if (this.scale < 1) this.scale += GROWTH;
    if (this.closingPasses > 0) this.alpha = Math.max(0, this.alpha - FADE);
    else if (this.alpha < 255) this.alpha += FADE;
    if (this.closingPasses > 0 && this.closingPasses++ === CLOSING_PASSES) {
      this.dialog.choose(this.index);
      return;
    }
    const { arrival } = this.dialog;
    if (this.closingPasses > 0) arrival.presence = 1 - (this.closingPasses / (CLOSING_PASSES + 0.5)) ** 3;
    const alpha = Math.round(this.alpha * arrival.presence);
    const give = this.isHeld ? HELD_SCALE : 1;
    const scale = this.scale * give;
    const { centerX, centerY, width, height } = this.rectangle;
    const left = centerX - width / 2;
    const top = centerY - height / 2;
    this.image?.setColor(255, 255, 255, alpha);
    this.image?.drawScaled(batch, left, top, width / 2, height / 2, width, height, scale, scale);
    this.label?.paint(batch, centerX, centerY - LIP, this.labelScale * give, 255, 255, alpha);
    if (Debug.isDebugActivated("Show Grid (G)")) this.rectangle.paint(batch);
    GameManager.currentView?.paintOverDialog(batch);
  }

  press(): void {
    this.isArmed = true;
  }

  /**
   * The Enter key must be pressed and released on the button. A key that was held when the dialog opened chooses
   * nothing.
   */
  click(): void {
    if (this.isArmed) this.startClose();
    this.isArmed = false;
  }

  setSelected(_selected: boolean): void {
    this.labelScale = 1;
  }

  setScale(scale: number): void {
    this.labelScale = scale;
  }

  toString(): string {
    return this.rectangle.label;
  }

  isDisabled(): boolean {
    return false;
  }

  getCenterX(): number {
    return this.rectangle.centerX;
  }

  getCenterY(): number {
    return this.rectangle.centerY;
  }

  getSelectableWidth(): number {
    return this.rectangle.getSelectableWidth();
  }

  getSelectableHeight(): number {
    return this.rectangle.getSelectableHeight();
  }
}
