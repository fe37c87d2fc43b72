import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { Tap } from "../../../gamemanager/gui/Tap.ts";
import { Utility } from "../../../gamemanager/Utility.ts";

const FRICTION = 0.1;
/** How far the row glides once nothing pushes it, as a multiple of its velocity. */
const GLIDE = (1 - FRICTION) / FRICTION;
/** Pixels in a step. A tap on a row that glides faster only stops it. */
export const GLIDING = 6;
/** A slower row stops at once, so that the focus finds its cards at rest. */
const SLOWEST = 0.05;

/** How far a finger has pushed a row of cards along. The row glides on when the finger lets go, up to its ends. */
export class ScrolledRow {
  /** 0 at the first card, and negative further along the row. */
  offset = 0;
  /** True if nothing can push the row. */
  isLocked = false;
  private velocity = 0;
  private isHeld = false;
  /** True if the finger has stopped the row's glide. Then its tap chooses nothing. */
  private isStopped = false;
  private readonly tap = new Tap();
  private fingerX = 0;
  /** How far the finger has pushed since the last step. */
  private push = 0;

  hold(x: number, y: number): void {
    this.isStopped = ButtonSelector.pointerMode && Math.abs(this.velocity) > GLIDING;
    this.isHeld = true;
    this.velocity = 0;
    this.tap.press(x, y);
    this.fingerX = x;
  }

  drag(x: number, y: number): void {
    this.tap.drag(x, y);
    if (this.isHeld && !this.isLocked) this.push += x - this.fingerX;
    this.fingerX = x;
  }

  /** Returns true if the finger has tapped, and so chooses a card. */
  letGo(x: number, y: number): boolean {
    this.isHeld = false;
    if (!this.tap.release(x, y)) return false;
    // A finger that has slipped while it tapped gives the row no push.
    this.velocity = 0;
    return !this.isStopped;
  }

  /** Lets the row glide this far within some steps. */
  scrollBy(way: number): void {
    if (!this.isLocked) this.velocity = way / GLIDE;
  }

  /** Ends the glide at once, at the place where it leads. */
  arrive(): void {
    this.offset += this.velocity * GLIDE;
    this.velocity = 0;
  }

  /** `room` is how much of the row doesn't fit on the screen. */
  update(room: number): void {
    this.velocity = this.isHeld ? this.push : Utility.lerp(this.velocity, 0, FRICTION);
    if (Math.abs(this.velocity) < SLOWEST) this.velocity = 0;
    this.push = 0;
    const offset = Math.min(Math.max(this.offset + this.velocity, -Math.max(room, 0)), 0);
    // A row that has come to its end doesn't glide any more.
    if (offset === this.offset) this.velocity = 0;
    this.offset = offset;
  }
}
