import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { GameManager } from "../GameManager.ts";
import { Zoom } from "./Zoom.ts";

const DIM_STEPS = 8;
/**
 * The spring of a panel that comes in: how much smaller it begins, how fast it calms down, and its radians in a step.
 */
const SQUEEZE = 0.3;
const CALM = 0.17;
const SWING = 0.36;
/** Pixels that a panel floats up and down while it waits, and the steps that this takes. */
const FLOAT = 2.5;
const BREATH = 190;
/** How much smaller a panel is when it has gone. */
const SHRINK = 0.14;

/**
 * Lets a panel in the middle of the screen spring up, float and go. Only its picture moves; fingers press its buttons
 * where they are at rest.
 */
export class Arrival {
  /** 1 while the panel stays. Its owner lowers this to let it go. */
  presence = 1;

  private steps = 0;
  private readonly zoom = new Zoom();

  restart(): void {
    this.steps = 0;
    this.presence = 1;
  }

  update(): void {
    this.steps++;
  }

  /** From 0 to 1: how much of the dimming behind the panel has come. */
  get cover(): number {
    return this.presence * Math.min(1, this.steps / DIM_STEPS);
  }

  /** Darkens everything behind the panel, up to this alpha. */
  dim(batch: Batch, alpha: number): void {
    const { screenWidth: width, screenHeight: height } = GameManager;
    const now = Math.round(alpha * this.cover);
    Bitmap.fillRect(batch, -0.2 * width, -0.2 * height, 1.4 * width, 1.4 * height, 0, 0, 0, now);
  }

  /** Moves everything that is drawn after this call with the panel, including the frame of the focus. */
  begin(batch: Batch): void {
    const { steps } = this;
    const spring = SQUEEZE * Math.exp(-steps * CALM) * Math.cos(steps * SWING);
    const scale = 1 - spring - SHRINK * (1 - this.presence);
    const lift = FLOAT * Math.sin((2 * Math.PI * steps) / BREATH);
    this.zoom.begin(batch, scale, lift);
  }
}
