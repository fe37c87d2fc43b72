import { Clock } from "../../platform/loop/Clock.ts";
import { Utility } from "../Utility.ts";

/** A jolt. The camera jumps up and down from frame to frame, a little less each time. */
export class CamTranslateShake {
  active = false;
  /** The camera's offset from its place. */
  offset = 0;
  private direction = 1;
  private force = 0;
  private startTime = 0;
  private durationMs = 0;

  start(force: number, durationMs: number): void {
    this.active = true;
    this.offset = 0;
    this.direction = 1;
    this.force = force;
    this.startTime = Clock.steady();
    this.durationMs = durationMs;
  }

  update(): void {
    if (!this.active) return;
    const elapsed = Clock.steady() - this.startTime;
    if (elapsed >= this.durationMs) {
      this.active = false;
      this.offset = 0;
      return;
    }
    this.direction = -this.direction;
    const jump = this.direction * Utility.lerp(this.force, 0, elapsed / this.durationMs);
    this.offset += Math.round(jump * 100) / 100;
  }
}
