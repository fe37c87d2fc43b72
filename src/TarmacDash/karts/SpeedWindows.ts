import { Utility } from "../../gamemanager/Utility.ts";

/** At the start of the road windows are armed, and at its end all may be entered again: so many segments each. */
const MARGIN = 50;

/** On these segments a rival drives faster or slower, depending on whether it is ahead of the player. */
interface SpeedMultiplier {
  readonly start: number;
  readonly end: number;
  readonly factorAhead: number;
  readonly factorBehind: number;
}

/** Keeps a race close. Each window is entered at most once a lap, in the order of the road. */
export class SpeedWindows {
  /** What the rival's top speed is multiplied by now. */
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
