import { GameApp } from "../platform/GameApp.ts";
import { STEPS_PER_SECOND } from "../platform/loop/StepClock.ts";

/** Counts update steps, not wall-clock time: it stands still with the game. Once active, it fires again and again. */
export class Timer {
  limit = 0;
  count = 0;
  active = false;

  constructor(seconds: number) {
    this.limit = seconds * STEPS_PER_SECOND;
  }

  /** Since it fired last. */
  get seconds(): number {
    return this.count / STEPS_PER_SECOND;
  }

  activate(fireAtOnce = false): void {
    this.active = true;
    this.count = fireAtOnce ? Math.trunc(this.limit) : 0;
  }

  deactivate(): void {
    this.active = false;
    this.count = 0;
  }

  setTime(seconds: number): void {
    this.limit = seconds * STEPS_PER_SECOND;
    this.count = 0;
  }

  setLimit(seconds: number): void {
    this.setTime(seconds);
  }

  /** The next firing comes later by this much. */
  addDelay(seconds: number): void {
    this.count -= Math.trunc(seconds * STEPS_PER_SECOND);
  }

  /** Whether the timer fires in this step. */
  update(step: number): boolean {
    if (!this.active) return false;
    this.count += step * GameApp.speedFactor;
    if (this.count <= this.limit) return false;
    this.count = 0;
    return true;
  }
}
