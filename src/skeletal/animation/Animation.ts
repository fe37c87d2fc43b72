import { PlatformService } from "../../platform/page/PlatformService.ts";
import { CurveTimeline } from "../timelines/CurveTimeline.ts";
import type { Timeline } from "../timelines/Timeline.ts";

/** A movement of a skeleton: its timelines and how long they take. */
export class Animation {
  /** The number by which the game calls this animation. */
  readonly id: number;
  private readonly propertyIds: Set<number>;

  constructor(
    readonly name: string,
    readonly timelines: Timeline[],
    /** Seconds. */
    readonly duration: number,
  ) {
    if (name == null) throw new Error("name cannot be null.");
    this.id = PlatformService.getAnimID(name);
    CurveTimeline.moveTogether(timelines.map(({ keys }) => keys));
    this.propertyIds = new Set(timelines.map((timeline) => timeline.propertyId));
  }

  /** Whether the animation moves what timelines with this property id move. */
  hasTimeline(propertyId: number): boolean {
    return this.propertyIds.has(propertyId);
  }

  toString(): string {
    return this.name;
  }
}
