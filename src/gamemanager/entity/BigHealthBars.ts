import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { HealthBar } from "./EntityWorld.ts";

/** The two tall bars at the edges of the screen. Objects hand theirs over; the view steps and draws them. */
export class BigHealthBars {
  static bigHealthBar: HealthBar | null = null;
  static bigHealthBarLeft: HealthBar | null = null;

  static clear(): void {
    BigHealthBars.bigHealthBar = null;
    BigHealthBars.bigHealthBarLeft = null;
  }
}

registerStatics({ name: "BigHealthBars", phase: "level", place: 0, _deallocateStatic: BigHealthBars.clear });
