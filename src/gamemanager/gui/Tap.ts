import { ButtonSelector } from "./ButtonSelector.ts";

/** Pixels. A finger that has moved further was swiping, and chooses nothing. */
export const TAP_RADIUS = 20;

/**
 * Tells a tap from a swipe, and from a finger that came down somewhere else. Keys always count as taps, because they
 * may choose without a press.
 */
export class Tap {
  private isDown = false;
  private x = 0;
  private y = 0;

  press(x: number, y: number): void {
    this.isDown = true;
    this.x = x;
    this.y = y;
  }

  release(x: number, y: number): boolean {
    const isTap = this.isDown && Math.hypot(x - this.x, y - this.y) <= TAP_RADIUS;
    this.isDown = false;
    return isTap || !ButtonSelector.pointerMode;
  }
}
