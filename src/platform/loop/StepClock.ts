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
  private lastFrameTime = 0;
  /** Time that no step has used yet. Below 0 when a step came a little early. */
  private rest = 0;

  /** Returns how many steps are due in the display frame of this time stamp (milliseconds). */
  advance(frameTime: number): number {
    const gap = frameTime - this.lastFrameTime;
    this.lastFrameTime = frameTime;
    const elapsed = gap > LONGEST_GAP ? STEP : Math.max(0, gap);
    if (elapsed < SHORTEST_STEADY_FRAME) return this.takeStepInNearestFrame(elapsed);
    if (elapsed > LONGEST_STEADY_FRAME) return this.takeWholeSteps(elapsed);
    // No display has exactly 60 Hz. What it is off by must never add up to a frame with two steps, or with none.
    const rest = this.rest + elapsed - STEP;
    if (Math.abs(rest) < Math.abs(this.rest)) this.rest = rest;
    return 1;
  }

  private takeWholeSteps(elapsed: number): number {
    this.rest += elapsed;
    const steps = Math.floor((this.rest + EARLY) / STEP);
    this.rest -= steps * STEP;
    return steps;
  }

  /** Of the frames around the moment when a step is due, the nearest one shows it. */
  private takeStepInNearestFrame(elapsed: number): number {
    const halfFrame = elapsed / 2;
    this.rest += elapsed;
    if (this.rest + halfFrame < STEP) return 0;
    this.rest = Math.min(this.rest - STEP, halfFrame);
    return 1;
  }
}
