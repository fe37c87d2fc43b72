import { GameApp } from "../platform/GameApp.ts";
import { STEPS_PER_SECOND } from "../platform/loop/StepClock.ts";

/** Counts update steps instead of real time, so it stops when the game stops. Once active, it fires again and again. */
export class Timer {
  limit = 0;
  count = 0;
  active = false;

  constructor(seconds: number) {
    this.limit = seconds * STEPS_PER_SECOND;
  }

  /** Seconds since the timer last fired. */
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

  /** Delays the next firing by this many seconds. */
  addDelay(seconds: number): void {
    this.count -= Math.trunc(seconds * STEPS_PER_SECOND);
  }

  /** Counts a step. Returns true if the timer fires in it. */
  update(step: number): boolean {
    if (!this.active) return false;
    this.count += step * GameApp.speedFactor;
    if (this.count <= this.limit) return false;
    this.count = 0;
    return true;
  }
}
