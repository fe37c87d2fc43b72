import type { Skeleton } from "../Skeleton.ts";
import type { CurveTimeline } from "./CurveTimeline.ts";
import type { TimelinePass } from "./TimelinePass.ts";

/** Changes one property of a skeleton in the course of an animation. */
export abstract class Timeline {
  constructor(
    /** Timelines that change the same property have the same id. */
    readonly propertyId: number,
    readonly keys: CurveTimeline,
  ) {}

  /** Sets the property to its value at the pass's time. */
  abstract apply(skeleton: Skeleton, pass: TimelinePass): void;

  /** True if the timeline changes nothing after the start of the animation. */
  isConstantAtStart(): boolean {
    return this.keys.count === 1 && this.keys.getTime(0) === 0;
  }

  /** True if the last pose stays when the animation is replaced, unless the skeleton blends everything out. */
  get leavesLastPose(): boolean {
    return false;
  }
}
