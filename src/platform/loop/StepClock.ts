/** Milliseconds that one update step stands for. */
const STEP = 16;
/** Frames up to this long come from a display of 60 Hz: each gets exactly one step. */
const STEADY_FRAME = 18;
/** A rest up to this is dropped, rather than saved up for a frame with two steps. */
const SMALL_REST = 4;
/** A longer gap (a hidden page, a debugger) counts as one step, not as a burst of them. */
const LONGEST_GAP = 80;
/** Faster displays show some steps in more than one frame, so that the game runs everywhere as at 60 Hz. */
const FAST_DISPLAY_STEP = 1000 / 60;

/** Turns the time stamps of display frames into update steps. */
export class StepClock {
  private lastFrameTime = 0;
  /** Time that no step has used yet. Below 0 when a step came a little early. */
  private accumulator = 0;

  /** Returns how many steps are due in the display frame of this time stamp (milliseconds). */
  advance(frameTime: number): number {
    const gap = frameTime - this.lastFrameTime;
    this.lastFrameTime = frameTime;
    const elapsed = gap > LONGEST_GAP ? STEP : Math.max(0, gap);
    if (elapsed < STEP) return this.takeStepInNearestFrame(elapsed);
    this.accumulator = Math.max(0, this.accumulator);
    return elapsed < STEADY_FRAME ? 1 : this.takeWholeSteps(elapsed);
  }

  private takeWholeSteps(elapsed: number): number {
    this.accumulator += elapsed;
    let steps = 0;
    while (this.accumulator >= STEP) {
      this.accumulator -= STEP;
      if (this.accumulator <= SMALL_REST) this.accumulator = 0;
      steps++;
    }
    return steps;
  }

  /** Of the frames around the moment when a step is due, the nearest one shows it. */
  private takeStepInNearestFrame(elapsed: number): number {
    const halfFrame = elapsed / 2;
    this.accumulator += elapsed;
    if (this.accumulator + halfFrame < FAST_DISPLAY_STEP) return 0;
    this.accumulator = Math.min(this.accumulator - FAST_DISPLAY_STEP, halfFrame);
    return 1;
  }
}
