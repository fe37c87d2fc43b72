import type { Timer } from "../../gamemanager/Timer.ts";

/** A negative time never comes. */
export function startTimer(timer: Timer, seconds: number): void {
  // In single precision, 0.9 seconds are 54 steps and not 55.
  timer.setTime(Math.fround(seconds));
  if (seconds < 0) timer.deactivate();
  else timer.activate();
}
