import { Clock } from "../../platform/loop/Clock.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { Selectable } from "../gui/Selectable.ts";
import type { GameView } from "./GameView.ts";
import { NEVER, PressGuard } from "./PressGuard.ts";

/**
 * Tells accidental presses of the keys that choose from those that the player means. Keys choose what has the focus, which
 * often moves on by itself after a press, for instance to a price.
 */
export class KeyGuard extends PressGuard {
  /** What got the keys in the last step, and what had the focus there. */
  private top: object | null = null;
  private focus: Selectable | null = null;

  /** Call this in each step with what gets the keys now: the page itself, or something over it. */
  watch(top: object): void {
    const focus = ButtonSelector.getFocused();
    // A panel gets its focus only once it has come in. That is no second change.
    const hasMovedOn = this.focus !== null && focus !== this.focus;
    if (top !== this.top || hasMovedOn) this.noteChange();
    this.top = top;
    this.focus = focus;
  }

  /** Call this when the player moves the focus, because then he knows what he chooses. */
  moveFocus(): void {
    this.last = NEVER;
  }

  /** Returns true if a press in `view` counts. `top` is what gets the keys now. */
  accepts(view: GameView, top: object): boolean {
    // A new page may have opened since the last step. While it was made, this key had to wait.
    this.watch(top);
    const time = Clock.steady();
    const { x, y } = ButtonSelector.focusPointer;
    const counts = !this.isBlind(time) || view.isHammeredAt(x, y);
    this.notePress(time, counts);
    return counts;
  }
}
