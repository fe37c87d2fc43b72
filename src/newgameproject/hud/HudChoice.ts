import type { Batch } from "../../platform/graphics/Batch.ts";

/** What keys and pads choose over a flight, one after the other. */
export interface HudChoice {
  /** There is none left: they pass over it. */
  readonly isEmpty: boolean;
  click(): void;
  paintFrame(batch: Batch): void;
  /** What a pad does here. */
  paintPadKey(batch: Batch, sign: string): void;
}
