import { PlatformService } from "../../platform/page/PlatformService.ts";
import { CurveTimeline } from "../timelines/CurveTimeline.ts";
import type { Timeline } from "../timelines/Timeline.ts";

/** A movement of a skeleton: its timelines and how long they take. */
export class Animation {
  /** The number by which the game plays this animation. */
  readonly id: number;
  /** The animation that this one was copied from, or itself. */
  readonly original: Animation = this;
  /** The timelines that are applied: all of them, or only the varying ones. */
  timelines: Timeline[];
  /** True if several figures play this very object. Then none of them may leave out timelines. */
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

  /** Copies the animation for a single figure, which may then leave out some of its timelines. */
  copy(): Animation {
    const copy: Animation = Object.assign(Object.create(Animation.prototype), this);
    copy.timelines = this.allTimelines;
    return copy;
  }

  /** From now on, leaves out the timelines whose values don't change after the start. */
  useVaryingTimelines(): void {
    if (!this.shared) this.timelines = this.varyingTimelines;
  }

  restoreAllTimelines(): void {
    if (!this.shared) this.timelines = this.allTimelines;
  }

  /** True if one of the timelines moves the property with this id. */
  hasTimeline(propertyId: number): boolean {
    return this.propertyIds.has(propertyId);
  }

  toString(): string {
    return this.name;
  }
}
