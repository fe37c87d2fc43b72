import { PlatformService } from "../../platform/page/PlatformService.ts";
import { CurveTimeline } from "../timelines/CurveTimeline.ts";
import type { Timeline } from "../timelines/Timeline.ts";

/** A movement of a skeleton: its timelines and how long they take. */
export class Animation {
  /** The number by which the game calls this animation. */
  readonly id: number;
  /** What this one was copied from, or itself. */
  readonly original: Animation = this;
  /** What is applied: all of them, or only the varying ones. */
  timelines: Timeline[];
  /** Whoever plays it plays this very one, so that nobody may leave out anything. */
  shared = false;
  private readonly allTimelines: Timeline[];
  private readonly varyingTimelines: Timeline[];
  private readonly propertyIds: ReadonlySet<number>;

  constructor(
    readonly name: string,
    timelines: Timeline[],
    /** Seconds. */
    readonly duration: number,
  ) {
    if (name == null) throw new Error("name cannot be null.");
    this.id = PlatformService.getAnimID(name);
    CurveTimeline.moveTogether(timelines.map(({ keys }) => keys));
    this.timelines = timelines;
    this.allTimelines = timelines;
    this.varyingTimelines = timelines.filter((timeline) => !timeline.isConstantAtStart());
    this.propertyIds = new Set(timelines.map((timeline) => timeline.propertyId));
  }

  /** The same movement, for one figure that may leave out some of it. */
  copy(): Animation {
    const copy: Animation = Object.assign(Object.create(Animation.prototype), this);
    copy.timelines = this.allTimelines;
    return copy;
  }

  /** Leaves out what stands still from the start. */
  useVaryingTimelines(): void {
    if (!this.shared) this.timelines = this.varyingTimelines;
  }

  restoreAllTimelines(): void {
    if (!this.shared) this.timelines = this.allTimelines;
  }

  /** Whether the animation moves what timelines with this property id move. */
  hasTimeline(propertyId: number): boolean {
    return this.propertyIds.has(propertyId);
  }

  toString(): string {
    return this.name;
  }
}
