/*
 * Turns a momentary tap into a press and a timed release. The listener is looked up at each call,
 * so it may change or be null in between.
 */
import type { TX4Action } from "../platform/inputmapping/TX4Action.ts";
import type { ControllerListener } from "./KeyboardController.ts";
import { Timer } from "./Timer.ts";

const HOLD_SECONDS = 0.5;

/** Ends an action half a second after a tap has begun it. */
export class TapToHoldConverter {
  private readonly holdTimer = new Timer(HOLD_SECONDS);

  constructor(
    private readonly controller: { readonly listener: ControllerListener | null },
    private readonly action: TX4Action,
  ) {}

  tap(): void {
    // A second tap during the hold restarts the time without another press.
    if (!this.holdTimer.active) this.controller.listener?.actionPressed(this.action);
    this.holdTimer.activate();
  }

  update(): void {
    if (!this.holdTimer.update(1)) return;
    // The timer would otherwise fire again and again, and each firing would send another release.
    this.holdTimer.deactivate();
    this.controller.listener?.actionReleased(this.action);
  }
}
