/** Update steps per second, on every display. */
export const STEPS_PER_SECOND = 60;
const STEP = 1000 / STEPS_PER_SECOND;
/** Frames between these two lengths come from a display with 60 Hz, and each gets exactly one step. In milliseconds. */
const SHORTEST_STEADY_FRAME = 16;
const LONGEST_STEADY_FRAME = 18;
/**
 * On slow displays, a step may come this many milliseconds early. Otherwise frames of 30 Hz would get one step and
 * three in turn.
 */
const EARLY = 3;
/** A longer gap, in milliseconds, comes from a hidden page or a debugger. It counts as one step instead of many. */
const LONGEST_GAP = 80;

/** Turns the time stamps of display frames into update steps. */
export class StepClock {
  private lastStepTime = 0;
  /** Time that no step has used yet, in milliseconds. It is below 0 after a step that came a little early. */
  private accumulator = 0;

  /** Returns how many steps are due in the display frame with this time stamp, in milliseconds. */
  advance(frameTime: number): number {
    const gap = frameTime - this.lastStepTime;
    this.lastStepTime = frameTime;
    const elapsed = gap > LONGEST_GAP ? STEP : Math.max(0, gap);
    if (elapsed < SHORTEST_STEADY_FRAME) return this.takeStepInNearestFrame(elapsed);
    if (elapsed > LONGEST_STEADY_FRAME) return this.takeWholeSteps(elapsed);
    // No display has exactly 60 Hz. The differences must never add up to a frame with two steps, or with none.
    const rest = this.accumulator + elapsed - STEP;
    if (Math.abs(rest) < Math.abs(this.accumulator)) this.accumulator = rest;
    return 1;
  }

  private takeWholeSteps(elapsed: number): number {
    this.accumulator += elapsed;
    const steps = Math.floor((this.accumulator + EARLY) / STEP);
    this.accumulator -= steps * STEP;
    return steps;
  }

  /** Takes a step in the frame that is nearest to the moment when the step is due. */
  private takeStepInNearestFrame(elapsed: number): number {
    const halfFrame = elapsed / 2;
    this.accumulator += elapsed;
    if (this.accumulator + halfFrame < STEP) return 0;
    this.accumulator = Math.min(this.accumulator - STEP, halfFrame);
    return 1;
  }
}
