import { withRoom } from "../FloatBuffer.ts";
import type { Animation } from "./Animation.ts";

/** How a timeline shares its property with other timelines while one animation replaces another. */
export const TimelineMode = {
  /** An older animation also changes this property, so mix with the value that it has set. */
  subsequent: 0,
  /** This is the first timeline to change this property, so start from the pose at rest. */
  first: 1,
  /** The next animation also changes this property, so keep full strength until it has taken over. */
  holdFirst: 2,
  /** Like `holdFirst`, but a later animation leaves the property alone, so fade out with that one. */
  holdMix: 3,
} as const;
export type TimelineMode = (typeof TimelineMode)[keyof typeof TimelineMode];

/** One play of an animation. Entries are reused, so don't keep one after its end. */
export class TrackEntry {
  animation: Animation | null = null;
  loop = false;
  animationStart = 0;
  animationEnd = 0;
  /** The time within the animation at the previous pass, and at the latest one. */
  animationLast = -1;
  nextAnimationLast = -1;
  /** Seconds since the entry began. */
  trackTime = 0;
  trackLast = -1;
  /** -1 until the entry is first applied. */
  nextTrackLast = -1;
  /** How far the blend that this entry interrupted had got, from 0 to 1. */
  interruptAlpha = 1;
  mixTime = 0;
  /** How many seconds this entry takes to replace the one before. */
  mixDuration = 0;
  /** The entry that this one replaces, while that one still fades out. */
  mixingFrom: TrackEntry | null = null;
  mixingTo: TrackEntry | null = null;

  /** One mode for each timeline of the animation. The array keeps its memory when the entry is reused. */
  timelineModes = new Uint8Array(0);
  /** For each timeline in mode `holdMix`, the entry with which it fades out. */
  readonly holdMixEntries: (TrackEntry | null)[] = [];
  /** For each timeline, the turn so far and the last difference, so that rotations keep their direction. */
  rotations = new Float32Array(0);
  /** True once a pass of the running blend has filled `rotations`. */
  hasRotations = false;
  /** The sum of the weights with which the timelines were applied while fading out. */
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

  /** How far the entry has replaced the one before, from 0 to 1. */
  get mix(): number {
    return this.mixDuration === 0 ? 1 : Math.min(1, this.mixTime / this.mixDuration);
  }

  /** The entry's current time within its animation. */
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
