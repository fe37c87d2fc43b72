import type { Event } from "../animation/EventData.ts";

/** The pose with which keyed values are mixed. */
export const MixBlend = {
  /** The pose at rest, whatever the skeleton shows now. */
  setup: 0,
  /** The current pose. Before its first key, a timeline leads back to the pose at rest. */
  first: 1,
  /** The current pose. Before its first key, a timeline does nothing. */
  replace: 2,
  /** The current pose, to which the values are added. */
  add: 3,
} as const;
export type MixBlend = (typeof MixBlend)[keyof typeof MixBlend];

/**
 * What one pass over an animation tells each of its timelines, and where they put their numbers. It is one reused
 * object, because fractions that functions pass to each other would allocate memory.
 */
export class TimelinePass {
  time = 0;
  /** The time of the previous pass. Events between the two times fire. */
  lastTime = -1;
  blend: MixBlend = MixBlend.first;
  /** The weight of the keyed values, from 0 to 1. */
  alpha = 1;
  /** The weights of the current pose and of the pose at rest, beside `alpha`. */
  currentWeight = 0;
  restWeight = 0;
  /**
   * True while the animation fades out. It then fires no events and doesn't change attachments or the drawing order.
   */
  out = false;
  /** Attachments that were set with a higher state stay after the pass. */
  unkeyedState = 0;
  /** The first `firedCount` entries are the events of this pass. */
  readonly fired: Event[] = [];
  firedCount = 0;

  /** The keyed numbers at `time`. `CurveTimeline.sample` puts them here. */
  readonly values = new Float64Array(8);
  /** How far `time` is from the last key towards the next one, after the curve has been applied. */
  percent = 0;

  mixWith(blend: MixBlend, alpha: number): void {
    this.blend = blend;
    this.alpha = alpha;
    this.currentWeight = blend === MixBlend.add ? 1 : blend === MixBlend.setup ? 0 : 1 - alpha;
    this.restWeight = blend === MixBlend.add ? -alpha : blend === MixBlend.setup ? 1 - alpha : 0;
  }

  /** True if timelines lead back to the pose at rest before their first key. */
  leadsToRest(): boolean {
    return this.blend === MixBlend.setup || this.blend === MixBlend.first;
  }
}
