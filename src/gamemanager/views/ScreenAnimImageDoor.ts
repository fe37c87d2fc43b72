import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { Timer } from "../Timer.ts";
import { Utility } from "../Utility.ts";

const CLOSING_STEP = 1 / 120;
const OPENING_STEP = 1 / 40;
const HOLD_SECONDS = 0.5;
/** How far the door reaches beyond the sides of the screen, so that no gap shows when the screen shakes. */
const MARGIN = 100;
const HEM = 14;

type DoorState = "closing" | "closed" | "opening" | "open";

/** The two halves of a door, which close over the screen from above and below while something behind them changes. */
export class ScreenAnimImageDoor {
  state: DoorState = "closing";
  /** 0 is open, 1 is shut. */
  private closedPart = 0;
  private readonly holdTimer = new Timer(HOLD_SECONDS);

  constructor() {
    this.holdTimer.activate();
  }

  update(): void {
    if (this.state === "closing") {
      this.closedPart = Math.min(1, this.closedPart + CLOSING_STEP);
      if (this.closedPart === 1 && this.holdTimer.update(1)) this.setState("closed");
    } else if (this.state === "opening") {
      this.closedPart = Math.max(0, this.closedPart - OPENING_STEP);
      if (this.closedPart === 0) this.setState("open");
    }
  }

  /**
   * Starts to close or open the door. Closing always begins with an open door. Opening shows what has changed behind
   * it.
   */
  setState(state: DoorState): void {
    this.state = state;
    if (state !== "closing") return;
    this.closedPart = 0;
    this.holdTimer.activate();
  }

  paint(batch: Batch): void {
    if (this.closedPart === 0) return;
    const height = Math.ceil((SCREEN_HEIGHT / 2) * Utility.smootherStep(0, 1, this.closedPart));
    const bottom = SCREEN_HEIGHT - height;
    const width = SCREEN_WIDTH + 2 * MARGIN;
    Bitmap.fillRectF(batch, -MARGIN, -MARGIN, width, height + MARGIN, 43, 26, 94, 255);
    Bitmap.fillRectF(batch, -MARGIN, bottom, width, height + MARGIN, 43, 26, 94, 255);
    Bitmap.fillRectF(batch, -MARGIN, height - HEM, width, HEM, 255, 194, 31, 255);
    Bitmap.fillRectF(batch, -MARGIN, bottom, width, HEM, 255, 194, 31, 255);
  }
}
