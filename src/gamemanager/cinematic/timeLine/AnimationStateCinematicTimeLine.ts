/*
 * Switches the animation of an actor whenever a step of the cinematic passes a key. EventTimeLine
 * finds the keys that are due and hands them over one by one.
 */
import type { Entity } from "../../entity/Entity.ts";
import type { KeyFrame } from "./CinematicTimeLine.ts";
import { EventTimeLine } from "./EventTimeLine.ts";

export interface AnimationKey extends KeyFrame {
  readonly animationId: number;
  /** -1 repeats the animation forever. */
  readonly animationLoops: number;
  readonly restartAnimation: boolean;
}

/** Sets the animation of an actor's figure. */
export class AnimationStateCinematicTimeLine extends EventTimeLine<AnimationKey> {
  protected override applyToEntity(
    actor: Entity,
    { animationId, restartAnimation, animationLoops }: AnimationKey,
  ): void {
    // An actor without an animation skips the key.
    actor.animation?.setAnimation(animationId, restartAnimation, animationLoops);
  }
}
