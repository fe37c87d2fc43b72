/** Milliseconds that one update step stands for. */
const STEP = 16;
/** A remainder up to this is dropped, so that a display of 60 Hz gets exactly one step a frame. */
const SMALL_REMAINDER = 4;
/** A longer gap (a hidden page, a debugger) counts as one step, not as a burst of them. */
const LONGEST_GAP = 80;
/** On a faster display a step also takes the time that a display of 60 Hz drops, so the game runs no faster there. */
const FAST_DISPLAY_STEP = 1000 / 60;

/** Turns the time stamps of display frames into update steps. */
export class StepClock {
  private lastFrameTime = 0;
  private accumulator = 0;

  /** Returns how many steps are due in the display frame of this time stamp (milliseconds). */
  advance(frameTime: number): number {
    const gap = frameTime - this.lastFrameTime;
    this.lastFrameTime = frameTime;
    const elapsed = gap > LONGEST_GAP || gap < 0 ? STEP : gap;
    this.accumulator += elapsed;
    return elapsed < STEP ? this.takeStepInNearestFrame(elapsed) : this.takeWholeSteps();
  }

  private takeWholeSteps(): number {
    let steps = 0;
    while (this.accumulator >= STEP) {
      this.accumulator -= STEP;
      if (this.accumulator <= SMALL_REMAINDER) this.accumulator = 0;
      steps++;
    }
    return steps;
  }

  /** The display is faster than the game: of the frames around a step's time, the nearest one shows it. */
  private takeStepInNearestFrame(elapsed: number): number {
    if (this.accumulator + elapsed / 2 < FAST_DISPLAY_STEP) return 0;
    this.accumulator -= FAST_DISPLAY_STEP;
    return 1;
  }
}
