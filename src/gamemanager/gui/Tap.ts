import { NOWHERE } from "../../platform/GameApp.ts";
import { ButtonSelector } from "./ButtonSelector.ts";

/** Pixels. Each finger slips a little, but one that moves further is swiping. */
const TAP_RADIUS = 20;

export const isSwipe = (start: { readonly x: number; readonly y: number }, x: number, y: number) =>
  Math.hypot(x - start.x, y - start.y) > TAP_RADIUS;

/**
 * Tells a tap on a card from a swipe, even from one that comes back, and from a finger that came down somewhere else.
 * Keys always count as taps, because they may choose without a press.
 */
export class Tap {
  /** Where the finger came down. The tap is for the card that lay there, even if the finger has slipped off it. */
  x = 0;
  y = 0;
  private finger: "away" | "taps" | "swipes" = "away";
  /** The finger that came down last. Another one may rest on the screen, and doesn't disturb the tap. */
  private pointer = 0;

  press(x: number, y: number, pointer = 0): void {
    this.pointer = pointer;
    this.x = x;
    this.y = y;
    this.finger = "taps";
  }

  drag(x: number, y: number, pointer = 0): void {
    if (pointer === this.pointer && this.finger === "taps" && isSwipe(this, x, y)) this.finger = "swipes";
  }

  release(x: number, y: number, pointer = 0): boolean {
    // A key that comes down while a finger swipes doesn't turn the swipe into a tap.
    if (!ButtonSelector.pointerMode && this.finger !== "swipes" && x !== NOWHERE) this.press(x, y, pointer);
    if (pointer !== this.pointer) return false;
    this.drag(x, y, pointer);
    const isTap = this.finger === "taps";
    this.finger = "away";
    return isTap;
  }
}
