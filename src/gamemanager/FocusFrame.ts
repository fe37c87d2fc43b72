import type { Batch } from "../platform/graphics/Batch.ts";
import { GuiLook } from "./GuiLook.ts";
import type { Selectable } from "./Selectable.ts";

/** Steps from one beat of the frame to the next. */
const BEAT = 50;
/** How far the frame reaches beyond the element, at rest, and how much further on the beat. */
const REACH = 16;
const SWELL = 5;

/** The golden frame that beats around the focused element. */
export class FocusFrame {
  private steps = 0;

  update() {
    this.steps = (this.steps + 1) % BEAT;
  }

  paint(batch: Batch, element: Selectable) {
    const width = element.getSelectableWidth();
    const height = element.getSelectableHeight();
    if (!GuiLook.focusFrame || width <= 0 || height <= 0) return;
    const reach = REACH + SWELL * Math.sin((this.steps / BEAT) * 2 * Math.PI);
    GuiLook.focusFrame.draw(
      batch,
      element.getCenterX() - width / 2 - reach,
      element.getCenterY() - height / 2 - reach,
      width + 2 * reach,
      height + 2 * reach,
    );
  }
}
