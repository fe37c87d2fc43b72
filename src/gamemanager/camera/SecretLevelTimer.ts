import type { Batch } from "../../platform/graphics/Batch.ts";
import { GuiLook } from "../gui/GuiLook.ts";

const STEP_MILLISECONDS = 16.666;
const WARNING_MILLISECONDS = 9000;

/** Counts down the time that players may spend in a hidden part of a level. */
export class SecretLevelTimer {
  running = false;
  private remainingMs = 0;

  constructor(private readonly duration: number) {
    this.rewind();
  }

  rewind(): void {
    this.running = false;
    this.remainingMs = this.duration;
  }

  /** Returns true in the step in which the time runs out. */
  update(): boolean {
    if (!this.running) return false;
    this.remainingMs -= STEP_MILLISECONDS;
    this.running = this.remainingMs >= 0;
    return !this.running;
  }

  paintOverlay(batch: Batch): void {
    const text = `Time : ${Math.max(0, Math.trunc(this.remainingMs / 1000))}`;
    const others = this.remainingMs < WARNING_MILLISECONDS ? 80 : 255;
    GuiLook.font?.drawString(text, batch, 650, 200, 255, others, others, 255, 1, 1);
  }
}
