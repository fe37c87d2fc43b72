import type { Batch } from "../../platform/graphics/Batch.ts";

/** A button over the flight that keys and pads can choose. */
export interface HudChoice {
  /** True if there is nothing left to use. Then the choice skips this button. */
  readonly isEmpty: boolean;
  click(): void;
  paintFrame(batch: Batch): void;
  /** Draws the pad's button that works here. */
  paintPadKey(batch: Batch, sign: string): void;
}
