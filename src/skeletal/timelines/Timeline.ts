import type { Skeleton } from "../Skeleton.ts";
import type { CurveTimeline } from "./CurveTimeline.ts";
import type { TimelinePass } from "./TimelinePass.ts";

/** What an animation does to one property of a skeleton. */
export abstract class Timeline {
  constructor(
    /** The same for all timelines that move the same thing. */
    readonly propertyId: number,
    readonly keys: CurveTimeline,
  ) {}

  /** Moves the skeleton to where this timeline has it at the pass's time. */
  abstract apply(skeleton: Skeleton, pass: TimelinePass): void;

  /** Whether all that it ever does is done as soon as the animation begins. */
  isConstantAtStart(): boolean {
    return this.keys.count === 1 && this.keys.getTime(0) === 0;
  }

  /** Whether the last pose stays when the animation is replaced, unless the skeleton blends everything out. */
  get leavesLastPose(): boolean {
    return false;
  }
}
