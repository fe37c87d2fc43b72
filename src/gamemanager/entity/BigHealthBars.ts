import type { Batch } from "../../platform/graphics/Batch.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Point } from "../geometry/Point.ts";

export interface HealthBar {
  /** "small" bars are attached to their owner; "big" and "bigLeft" ones are at the edges of the screen. */
  readonly kind: string;
  setupBar(): void;
  update(): void;
  paint(batch: Batch, camera: Point): void;
  paintBigBar(batch: Batch): void;
}

/**
 * The two tall health bars at the edges of the screen. Objects put their bars here; the view updates and draws them.
 */
export class BigHealthBars {
  static bigHealthBar: HealthBar | null = null;
  static bigHealthBarLeft: HealthBar | null = null;

  static clear(): void {
    BigHealthBars.bigHealthBar = null;
    BigHealthBars.bigHealthBarLeft = null;
  }
}

registerStatics({ name: "BigHealthBars", phase: "level", _deallocateStatic: BigHealthBars.clear });
