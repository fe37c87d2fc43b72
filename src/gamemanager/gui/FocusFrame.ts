import type { Batch } from "../../platform/graphics/Batch.ts";
import { GuiLook } from "./GuiLook.ts";
import type { Selectable } from "./Selectable.ts";

/** Steps from one beat of the frame to the next. */
const BEAT = 50;
/** How far the frame reaches beyond the element, and by how much this changes with the beat. */
const REACH = 16;
const SWELL = 5;
/**
 * The frame closes in on a new element from this far outside, within this many steps. It grips an element that is
 * pressed.
 */
const APPROACH = 14;
const APPROACH_STEPS = 6;
const GRIP = 4;

/** The golden frame that beats around the focused element. */
export class FocusFrame {
  /** True while the key that chooses is down. */
  isPressed = false;

  private steps = 0;

  moveOn() {
    this.steps = 0;
    this.isPressed = false;
  }

  update() {
    this.steps++;
  }

  paint(batch: Batch, element: Selectable) {
    const width = element.getSelectableWidth();
    const height = element.getSelectableHeight();
    if (!GuiLook.focusFrame || width <= 0 || height <= 0) return;
    const approach = APPROACH * Math.max(0, 1 - this.steps / APPROACH_STEPS) ** 2;
    const reach = this.isPressed
      ? GRIP
      : REACH + approach - SWELL * Math.sin((this.steps / BEAT) * 2 * Math.PI);
    GuiLook.focusFrame.draw(
      batch,
      element.getCenterX() - width / 2 - reach,
      element.getCenterY() - height / 2 - reach,
      width + 2 * reach,
      height + 2 * reach,
    );
  }
}
