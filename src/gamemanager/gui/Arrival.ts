import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { GameManager } from "../GameManager.ts";
import { Zoom } from "./Zoom.ts";

const DIM_STEPS = 8;
/** The spring: how far below its size a panel begins, how soon it comes to rest, and its radians in a step. */
const SQUEEZE = 0.3;
const CALM = 0.17;
const SWING = 0.36;
/** Pixels up and down while it waits, and steps for one breath. */
const FLOAT = 2.5;
const BREATH = 190;
/** So much smaller is a panel that has gone. */
const SHRINK = 0.14;

/** Lets a panel in the middle of the screen spring up, float and go. Only its picture moves: it is hit in its place. */
export class Arrival {
  /** 1 while the panel stays; its owner lowers this to let it go. */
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

  /** From 0 to 1: how far what lies below has stepped back. */
  get cover(): number {
    return this.presence * Math.min(1, this.steps / DIM_STEPS);
  }

  /** Darkens all that lies below, up to this alpha. */
  dim(batch: Batch, alpha: number): void {
    const { screenWidth: width, screenHeight: height } = GameManager;
    const now = Math.round(alpha * this.cover);
    Bitmap.fillRect(batch, -0.2 * width, -0.2 * height, 1.4 * width, 1.4 * height, 0, 0, 0, now);
  }

  /** What is drawn from here on moves with the panel, up to the frame round the focus. */
  begin(batch: Batch): void {
    const { steps } = this;
    const spring = SQUEEZE * Math.exp(-steps * CALM) * Math.cos(steps * SWING);
    const scale = 1 - spring - SHRINK * (1 - this.presence);
    const lift = FLOAT * Math.sin((2 * Math.PI * steps) / BREATH);
    this.zoom.begin(batch, scale, lift);
  }
}
