import type { Batch } from "../../platform/graphics/Batch.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Point } from "../geometry/Point.ts";

export interface HealthBar {
  /** "small" hangs from its owner; "big" and "bigLeft" stand at the edges of the screen. */
  readonly kind: string;
  setupBar(): void;
  update(): void;
  paint(batch: Batch, camera: Point): void;
  paintBigBar(batch: Batch): void;
}

/** The two tall bars at the edges of the screen. Objects hand theirs over; the view steps and draws them. */
export class BigHealthBars {
  static bigHealthBar: HealthBar | null = null;
  static bigHealthBarLeft: HealthBar | null = null;

  static clear(): void {
    BigHealthBars.bigHealthBar = null;
    BigHealthBars.bigHealthBarLeft = null;
  }
}

registerStatics({ name: "BigHealthBars", phase: "level", _deallocateStatic: BigHealthBars.clear });
