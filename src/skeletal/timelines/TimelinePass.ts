import type { Event } from "../animation/EventData.ts";

/** What keyed values are measured against. */
export const MixBlend = {
  /** The pose at rest, whatever the skeleton shows now. */
  setup: 0,
  /** The current pose; before its first key a timeline leads back to the pose at rest. */
  first: 1,
  /** The current pose; before its first key a timeline does nothing. */
  replace: 2,
  /** The values come on top of the current pose. */
  add: 3,
} as const;
export type MixBlend = (typeof MixBlend)[keyof typeof MixBlend];

/**
 * What one pass over an animation tells each of its timelines, and where they work out their numbers. It travels as
 * one reused object because fractions that functions hand to each other end up on the heap.
 */
export class TimelinePass {
  time = 0;
  /** Time of the pass before: events between the two fire. */
  lastTime = -1;
  blend: MixBlend = MixBlend.first;
  /** How much the keyed values count, from 0 to 1. */
  alpha = 1;
  /** How much the pose of the moment and the pose at rest count beside them. */
  currentWeight = 0;
  restWeight = 0;
  /** The animation is on its way out: it fires no events and doesn't choose attachments or the draw order. */
  out = false;
  /** Attachments that were set with a higher state outlast the pass. */
  unkeyedState = 0;
  /** The first `firedCount` are the events of this pass. */
  readonly fired: Event[] = [];
  firedCount = 0;

  /** The keyed numbers at `time`, put here by `CurveTimeline.sample`. */
  readonly values = new Float64Array(8);
  /** How far `time` has gone from the last key towards the next one, as the curve has it. */
  percent = 0;

  mixWith(blend: MixBlend, alpha: number): void {
    this.blend = blend;
    this.alpha = alpha;
    this.currentWeight = blend === MixBlend.add ? 1 : blend === MixBlend.setup ? 0 : 1 - alpha;
    this.restWeight = blend === MixBlend.add ? -alpha : blend === MixBlend.setup ? 1 - alpha : 0;
  }

  /** Whether timelines lead back to the pose at rest while their first key is yet to come. */
  leadsToRest(): boolean {
    return this.blend === MixBlend.setup || this.blend === MixBlend.first;
  }
}
