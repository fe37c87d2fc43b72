import type { Timer } from "../../gamemanager/Timer.ts";

/** Starts a timer. With a negative time it never ends. */
export function startTimer(timer: Timer, seconds: number): void {
  // In single precision, 0.9 seconds are 54 steps, otherwise 55.
  timer.setTime(Math.fround(seconds));
  if (seconds < 0) timer.deactivate();
  else timer.activate();
}
