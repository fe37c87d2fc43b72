import { Utility } from "../../gamemanager/Utility.ts";

/**
 * The length of two stretches of road, in segments. On the first one the windows become active, and on the last one all
 * of them are reset for the next lap.
 */
const MARGIN = 50;

/** A stretch of road on which a rival drives faster or slower, depending on whether it is ahead of the player. */
interface SpeedMultiplier {
  readonly start: number;
  readonly end: number;
  readonly factorAhead: number;
  readonly factorBehind: number;
}

/** Changes a rival's speed to keep the race close. Each window counts at most once a lap, in the order of the road. */
export class SpeedWindows {
  /** The current factor for the rival's top speed. */
  factor = 1;
  private wanted = 1;
  private readonly windows: SpeedMultiplier[] = [];
  private lastStart = 0;
  private isArmed = false;

  add(start: number, end: number, factorAhead: number, factorBehind: number): void {
    this.windows.push({ start, end, factorAhead, factorBehind });
  }

  update(segment: number, segmentCount: number, isAhead: boolean): void {
    if (this.isArmed) this.enter(segment, isAhead);
    if (segment < MARGIN) this.isArmed = true;
    else if (segment > segmentCount - MARGIN) this.lastStart = -1;
    this.factor = Utility.lerp(this.factor, this.wanted, 0.06);
  }

  private enter(segment: number, isAhead: boolean) {
    for (const window of this.windows) {
      if (window.start <= this.lastStart || segment < window.start || segment > window.end) continue;
      this.wanted = isAhead ? window.factorAhead : window.factorBehind;
      this.lastStart = window.start;
    }
  }
}
