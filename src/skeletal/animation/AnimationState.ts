import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Skeleton } from "../Skeleton.ts";
import { RotateTimeline } from "../timelines/BoneTimelines.ts";
import { DrawOrderTimeline, EventTimeline } from "../timelines/SkeletonTimelines.ts";
import { AttachmentTimeline } from "../timelines/SlotTimelines.ts";
import type { Timeline } from "../timelines/Timeline.ts";
import { MixBlend, TimelinePass } from "../timelines/TimelinePass.ts";
import type { Animation } from "./Animation.ts";
import type { AnimationStateData } from "./AnimationStateData.ts";
import { type AnimationStateListener, EventQueue } from "./EventQueue.ts";
import { TimelineMode, TrackEntry } from "./TrackEntry.ts";

/**
 * For each property, the number of the last round of `computeHold` that met it. A set, which would have to be emptied
 * for each round, would allocate memory. All figures share this map, because each round is over before the next one
 * begins.
 */
const seenProperties = new Map<number, number>();
let settlement = 0;

/** Used entries, kept for the next figure that needs one. */
const unused: TrackEntry[] = [];

function release(entry: TrackEntry): void {
  entry.release();
  unused.push(entry);
}

/** True if the entry moves the same property as the timeline, but takes over from it gradually. */
function takesOverSlowly({ animation, mixDuration }: TrackEntry, { propertyId }: Timeline): boolean {
  return mixDuration > 0 && animation !== null && animation.hasTimeline(propertyId);
}

/** Plays one animation after another on a skeleton and blends each into the next. */
export class AnimationState {
  private current: TrackEntry | null = null;
  private readonly listeners: AnimationStateListener[] = [];
  private readonly queue = new EventQueue(this.listeners, release);
  private readonly pass = new TimelinePass();
  /**
   * Seconds of the running update. It is a field because a fraction handed from entry to entry would allocate memory.
   */
  private delta = 0;
  /** True if `computeHold` has to run again, because other animations play now. */
  private animationsChanged = false;

  constructor(readonly data: AnimationStateData) {
    if (data == null) throw new Error("data cannot be null.");
  }

  addListener(listener: AnimationStateListener): void {
    this.listeners.push(listener);
  }

  getCurrent(): TrackEntry | null {
    return this.current;
  }

  /** Forgets everything that was ever played. */
  clear(): void {
    const { current } = this;
    if (!current) return;
    this.endChain(current);
    this.queue.end(current);
    this.current = null;
    this.queue.drain();
  }

  setAnimationById(id: number, loop: boolean): TrackEntry {
    const animation = this.data.skeletonData.findAnimationById(id);
    if (!animation) throw new Error(`Animation not found: ${PlatformService.getAnimName(id)}`);
    return this.setAnimation(animation, loop);
  }

  setAnimation(animation: Animation, loop: boolean): TrackEntry {
    if (animation == null) throw new Error("animation cannot be null.");
    let from = this.current;
    animation.restoreAllTimelines();
    from?.animation?.restoreAllTimelines();
    if (from && from.nextTrackLast === -1) {
      // The last animation was never shown, so the new one follows the one before it.
      const unseen = from;
      from = unseen.mixingFrom;
      unseen.mixingFrom = null;
      this.queue.end(unseen);
    }
    const entry = unused.pop() ?? new TrackEntry();
    entry.start(animation, loop);
    if (from?.animation) {
      entry.mixDuration = this.data.getMix(from.animation, animation);
      entry.mixingFrom = from;
      from.mixingTo = entry;
      if (from.mixingFrom && from.mixDuration > 0) {
        entry.interruptAlpha = Math.min(1, from.mixTime / from.mixDuration);
      }
      from.hasRotations = false;
    }
    this.current = entry;
    this.animationsChanged = true;
    this.queue.drain();
    return entry;
  }

  /**
   * Leaves out the timelines that only set a value at the start; the figure keeps these values until the next
   * animation. No other animation may pose it until then.
   */
  useVaryingTimelines(): void {
    const { current } = this;
    if (!current?.animation) return;
    current.animation = current.animation.copy();
    current.animation.useVaryingTimelines();
    this.animationsChanged = true;
  }

  /** Moves time on by `delta` seconds. */
  update(delta: number): void {
    const { current } = this;
    this.delta = delta;
    if (current) {
      current.animationLast = current.nextAnimationLast;
      current.trackLast = current.nextTrackLast;
      if (current.mixingFrom && this.updateMixingFrom(current)) this.endChain(current);
      current.trackTime += delta;
    }
    this.queue.drain();
  }

  private endChain(current: TrackEntry): void {
    let from = current.mixingFrom;
    current.mixingFrom = null;
    if (from) from.mixingTo = null;
    while (from) {
      this.queue.end(from);
      from = from.mixingFrom;
    }
    this.animationsChanged = true;
  }

  /** Returns true if everything that `to` replaces has ended. */
  private updateMixingFrom(to: TrackEntry): boolean {
    const from = to.mixingFrom;
    if (!from) return true;
    const finished = this.updateMixingFrom(from);
    from.animationLast = from.nextAnimationLast;
    from.trackLast = from.nextTrackLast;
    if (to.mixTime > 0 && to.mixTime >= to.mixDuration) {
      if (from.totalAlpha === 0 || to.mixDuration === 0) {
        to.mixingFrom = from.mixingFrom;
        if (from.mixingFrom) from.mixingFrom.mixingTo = to;
        to.interruptAlpha = from.interruptAlpha;
        this.queue.end(from);
        this.animationsChanged = true;
      }
      return finished;
    }
    from.trackTime += this.delta;
    to.mixTime += this.delta;
    return false;
  }

  /** Poses the skeleton. Returns true if an animation plays. */
  apply(skeleton: Skeleton): boolean {
    if (skeleton == null) throw new Error("skeleton cannot be null.");
    if (this.animationsChanged) {
      this.animationsChanged = false;
      settlement++;
      if (this.current) this.computeHold(this.current);
    }
    const { current, pass } = this;
    if (current?.animation) {
      if (current.mixingFrom) this.applyMixingFrom(current, current.mixingFrom, skeleton);
      const alpha = current.mixingFrom ? current.mix : 1;
      this.beginPass(current, false);
      pass.mixWith(MixBlend.first, alpha);
      const { timelines } = current.animation;
      if (alpha === 1) for (let i = 0; i < timelines.length; i++) timelines[i]?.apply(skeleton, pass);
      else this.applyMixingIn(current, timelines, skeleton);
      this.finishPass(current);
    }
    this.restoreAttachments(skeleton);
    pass.unkeyedState += 2;
    this.queue.drain();
    return current !== null;
  }

  private applyMixingIn(entry: TrackEntry, timelines: readonly Timeline[], skeleton: Skeleton): void {
    const { pass } = this;
    for (let i = 0; i < timelines.length; i++) {
      const timeline = timelines[i]!;
      const isSubsequent = entry.timelineModes[i] === TimelineMode.subsequent;
      pass.mixWith(isSubsequent ? MixBlend.first : MixBlend.setup, pass.alpha);
      this.applyMixed(entry, timeline, i, skeleton);
    }
    entry.hasRotations = true;
  }

  private applyMixed(entry: TrackEntry, timeline: Timeline, index: number, skeleton: Skeleton): void {
    if (timeline instanceof RotateTimeline)
      timeline.applyMixed(skeleton, this.pass, entry.rotations, index * 2, !entry.hasRotations);
    else timeline.apply(skeleton, this.pass);
  }

  /** Applies the animation that `to` replaces, as far as it still shows. */
  private applyMixingFrom(to: TrackEntry, from: TrackEntry, skeleton: Skeleton): void {
    if (from.mixingFrom) this.applyMixingFrom(from, from.mixingFrom, skeleton);
    const { pass } = this;
    const blend = to.mixDuration === 0 ? MixBlend.setup : MixBlend.first;
    const holdAlpha = to.interruptAlpha;
    const fadingAlpha = holdAlpha * (1 - to.mix);
    const timelines = from.animation?.timelines ?? [];
    this.beginPass(from, true);
    from.totalAlpha = 0;
    for (let i = 0; i < timelines.length; i++) {
      const timeline = timelines[i]!;
      if (timeline.leavesLastPose && !skeleton.data.mixOut && !takesOverSlowly(to, timeline)) continue;
      const mode = from.timelineModes[i];
      if (mode === TimelineMode.subsequent && timeline instanceof DrawOrderTimeline) continue;
      let alpha = holdAlpha;
      if (mode === TimelineMode.subsequent || mode === TimelineMode.first) alpha = fadingAlpha;
      const holder = mode === TimelineMode.holdMix ? from.holdMixEntries[i] : null;
      if (holder) alpha *= Math.max(0, 1 - holder.mixTime / holder.mixDuration);
      pass.mixWith(mode === TimelineMode.subsequent ? blend : MixBlend.setup, alpha);
      from.totalAlpha += alpha;
      this.applyMixed(from, timeline, i, skeleton);
    }
    from.hasRotations = true;
    this.finishPass(from);
  }

  private beginPass(entry: TrackEntry, out: boolean): void {
    this.pass.lastTime = entry.animationLast;
    this.pass.time = entry.getAnimationTime();
    this.pass.out = out;
  }

  private finishPass(entry: TrackEntry): void {
    const { pass } = this;
    if (entry.mixingTo === null || entry.mixingTo.mixDuration > 0) this.queueEvents(entry);
    pass.firedCount = 0;
    entry.nextAnimationLast = pass.time;
    entry.nextTrackLast = entry.trackTime;
  }

  /** Queues the events that fired, and between them the end of a play or round, at its right place. */
  private queueEvents(entry: TrackEntry): void {
    const { pass, queue } = this;
    const { animationStart, animationEnd } = entry;
    const span = animationEnd - animationStart;
    const lastInRound = entry.trackLast % span;
    let next = 0;
    for (; next < pass.firedCount; next++) {
      const event = pass.fired[next]!;
      if (event.time < lastInRound) break;
      if (event.time <= animationEnd) queue.event(entry, event);
    }
    const complete = entry.loop
      ? span === 0 || lastInRound > entry.trackTime % span
      : pass.time >= animationEnd && entry.animationLast < animationEnd;
    if (complete) queue.complete(entry);
    for (; next < pass.firedCount; next++) {
      const event = pass.fired[next]!;
      if (event.time >= animationStart) queue.event(entry, event);
    }
  }

  /** Slots whose attachment was chosen only by an animation that is fading out show their attachment at rest again. */
  private restoreAttachments(skeleton: Skeleton): void {
    const unchosen = this.pass.unkeyedState + 1;
    const { slots } = skeleton;
    for (const slot of slots) {
      if (slot.attachmentState === unchosen) slot.setAttachment(slot.getSetupAttachment());
    }
  }

  /** Finds out for each timeline, from the oldest entry to the newest, how it shares its property with the others. */
  private computeHold(entry: TrackEntry): void {
    if (entry.mixingFrom) this.computeHold(entry.mixingFrom);
    const timelines = entry.animation?.timelines ?? [];
    for (let i = 0; i < timelines.length; i++) {
      const timeline = timelines[i]!;
      const { propertyId } = timeline;
      if (seenProperties.get(propertyId) === settlement) {
        entry.timelineModes[i] = TimelineMode.subsequent;
        continue;
      }
      seenProperties.set(propertyId, settlement);
      const cannotMix =
        timeline instanceof AttachmentTimeline ||
        timeline instanceof DrawOrderTimeline ||
        timeline instanceof EventTimeline;
      let next = entry.mixingTo;
      if (cannotMix || !next?.animation?.hasTimeline(propertyId)) {
        entry.timelineModes[i] = TimelineMode.first;
        continue;
      }
      while (next?.animation?.hasTimeline(propertyId)) next = next.mixingTo;
      const fades = next !== null && next.mixDuration > 0;
      entry.timelineModes[i] = fades ? TimelineMode.holdMix : TimelineMode.holdFirst;
      if (fades) entry.holdMixEntries[i] = next;
    }
  }

  toString(): string {
    return this.current ? this.current.toString() : "<none>";
  }
}
