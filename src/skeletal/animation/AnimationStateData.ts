/*
 * Keeps a blend duration for ordered pairs of animations, so A to B and B to A are set separately,
 * with one default for the rest. Setting by name first resolves both names through the skeleton
 * data, then stores like a direct set.
 */
import type { SkeletonData } from "../SkeletonData.ts";
import type { Animation } from "./Animation.ts";

/** How many seconds one animation takes to blend into another. */
export class AnimationStateData {
  defaultMix = 0;
  private readonly mixes = new Map<Animation, Map<Animation, number>>();

  constructor(readonly skeletonData: SkeletonData) {
    if (skeletonData == null) throw new Error("skeletonData cannot be null.");
  }

  setMix(from: Animation | null, to: Animation | null, duration: number): void {
    if (!from) throw new Error("from cannot be null.");
    if (!to) throw new Error("to cannot be null.");
    const durations = this.mixes.get(from) ?? new Map<Animation, number>();
    durations.set(to, duration);
    this.mixes.set(from, durations);
  }

  setMixByName(fromName: string, toName: string, duration: number): void {
    const from = this.skeletonData.findAnimation(fromName);
    if (!from) throw new Error(`Animation not found: ${fromName}`);
    const to = this.skeletonData.findAnimation(toName);
    if (!to) throw new Error(`Animation not found: ${toName}`);
    this.setMix(from, to, duration);
  }

  getMix(from: Animation, to: Animation): number {
    // Looks up by `original`, so a duration is found only under those objects. A stored 0 stays 0,
    // because `??` falls back only when the pair has no entry.
    return this.mixes.get(from.original)?.get(to.original) ?? this.defaultMix;
  }
}
