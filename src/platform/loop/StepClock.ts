/** The game runs at this pace on every display. */
export const STEPS_PER_SECOND = 60;
const STEP = 1000 / STEPS_PER_SECOND;
/** Frames between these two come from a display of 60 Hz: each gets exactly one step. */
const SHORTEST_STEADY_FRAME = 16;
const LONGEST_STEADY_FRAME = 18;
/** On slow displays a step may come so much too early, or frames of 30 Hz would get one and three in turn. */
const EARLY = 3;
/** A longer gap (a hidden page, a debugger) counts as one step, not as a burst of them. */
const LONGEST_GAP = 80;

/** Turns the time stamps of display frames into update steps. */
export class StepClock {
  private lastStepTime = 0;
  /** Time that no step has used yet. Below 0 when a step came a little early. */
  private accumulator = 0;

  /** Returns how many steps are due in the display frame of this time stamp (milliseconds). */
  advance(frameTime: number): number {
    const gap = frameTime - this.lastStepTime;
    this.lastStepTime = frameTime;
    const elapsed = gap > LONGEST_GAP ? STEP : Math.max(0, gap);
    if (elapsed < SHORTEST_STEADY_FRAME) return this.takeStepInNearestFrame(elapsed);
    if (elapsed > LONGEST_STEADY_FRAME) return this.takeWholeSteps(elapsed);
    // No display has exactly 60 Hz. What it is off by must never add up to a frame with two steps, or with none.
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

  /** Of the frames around the moment when a step is due, the nearest one shows it. */
  private takeStepInNearestFrame(elapsed: number): number {
    const halfFrame = elapsed / 2;
    this.accumulator += elapsed;
    if (this.accumulator + halfFrame < STEP) return 0;
    this.accumulator = Math.min(this.accumulator - STEP, halfFrame);
    return 1;
  }
}
