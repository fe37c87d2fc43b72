import { Utility } from "../../../gamemanager/Utility.ts";

const FRICTION = 0.1;
/** How often a step's way it still goes once nothing pushes it. */
const GLIDE = (1 - FRICTION) / FRICTION;
/** Slower than this it stands, so that the keys know where its cards are. */
const SLOWEST = 0.05;

/** How far a finger has pushed a row of cards along. It glides on when it is let go, up to its ends. */
export class ScrolledRow {
  /** 0 at the first card, and less the further the row has gone to the left. */
  offset = 0;
  /** Nothing pushes it any more. */
  isLocked = false;
  private velocity = 0;
  private isHeld = false;
  /** Pushed since the last step. */
  private push = 0;

  hold(): void {
    this.isHeld = true;
    this.velocity = 0;
  }

  letGo(): void {
    this.isHeld = false;
  }

  move(way: number): void {
    if (!this.isLocked) this.push += way;
  }

  /** Comes there within some steps. */
  scrollBy(way: number): void {
    if (!this.isLocked) this.velocity = way / GLIDE;
  }

  /** Is at once where it would have glided to. */
  arrive(): void {
    this.offset += this.velocity * GLIDE;
    this.velocity = 0;
  }

  /** `room` is what doesn't fit on the screen. */
  update(room: number): void {
    this.velocity = this.isHeld ? this.push : Utility.lerp(this.velocity, 0, FRICTION);
    if (Math.abs(this.velocity) < SLOWEST) this.velocity = 0;
    this.push = 0;
    this.offset = Math.min(Math.max(this.offset + this.velocity, -Math.max(room, 0)), 0);
  }
}
