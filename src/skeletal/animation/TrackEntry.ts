import { withRoom } from "../FloatBuffer.ts";
import type { Animation } from "./Animation.ts";

/** How a timeline of an animation that is being replaced, or that replaces one, meets the others. */
export const TimelineMode = {
  /** An older animation keys the same thing, so this one mixes with what that one left. */
  subsequent: 0,
  /** The first to key this thing, so it starts from the pose at rest. */
  first: 1,
  /** The next animation keys the same thing: stay in full until it has taken over. */
  holdFirst: 2,
  /** As before, but a later animation lets go of the thing, so fade with that one. */
  holdMix: 3,
} as const;
export type TimelineMode = (typeof TimelineMode)[keyof typeof TimelineMode];

/** One playing of an animation. Entries are reused: don't keep one beyond its end. */
export class TrackEntry {
  animation: Animation | null = null;
  loop = false;
  animationStart = 0;
  animationEnd = 0;
  /** Animation time of the pass before and of the latest pass. */
  animationLast = -1;
  nextAnimationLast = -1;
  /** Seconds since the entry began. */
  trackTime = 0;
  trackLast = -1;
  /** -1 until the entry is first applied. */
  nextTrackLast = -1;
  /** How far the mix had got that this entry interrupted. */
  interruptAlpha = 1;
  mixTime = 0;
  /** Seconds in which this entry takes over from the one before. */
  mixDuration = 0;
  /** The entry that this one replaces, while it is on its way out. */
  mixingFrom: TrackEntry | null = null;
  mixingTo: TrackEntry | null = null;

  /** For each timeline of the animation. It keeps its room from one use of the entry to the next. */
  timelineModes = new Uint8Array(0);
  /** For those timelines that hold and then fade: the entry with which they do. */
  readonly holdMixEntries: (TrackEntry | null)[] = [];
  /** For each timeline the turn so far and the last difference, so that rotations keep their direction. */
  rotations = new Float32Array(0);
  /** Whether a pass of the running mix has filled `rotations`. */
  hasRotations = false;
  /** Sum of the weights with which the timelines were applied on the way out. */
  totalAlpha = 0;

  start(animation: Animation, loop: boolean): void {
    this.animation = animation;
    this.loop = loop;
    this.animationEnd = animation.duration;
    this.animationLast = -1;
    this.nextAnimationLast = -1;
    this.trackTime = 0;
    this.trackLast = -1;
    this.nextTrackLast = -1;
    this.interruptAlpha = 1;
    this.mixTime = 0;
    this.mixDuration = 0;
    this.totalAlpha = 0;
    const { length } = animation.timelines;
    if (this.timelineModes.length < length)
      this.timelineModes = new Uint8Array(Math.max(length, 2 * this.timelineModes.length));
    this.rotations = withRoom(this.rotations, length * 2);
    this.hasRotations = false;
  }

  release(): void {
    this.animation = null;
    this.mixingFrom = null;
    this.mixingTo = null;
  }

  /** How far the entry has taken over from the one before, from 0 to 1. */
  get mix(): number {
    return this.mixDuration === 0 ? 1 : Math.min(1, this.mixTime / this.mixDuration);
  }

  /** Where in its animation the entry is now. */
  getAnimationTime(): number {
    const { animationStart, animationEnd } = this;
    if (!this.loop) return Math.min(this.trackTime + animationStart, animationEnd);
    const span = animationEnd - animationStart;
    return span === 0 ? animationStart : (this.trackTime % span) + animationStart;
  }

  toString(): string {
    return this.animation ? this.animation.name : "<none>";
  }
}
