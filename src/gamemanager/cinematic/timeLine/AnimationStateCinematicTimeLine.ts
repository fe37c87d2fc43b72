import type { Entity } from "../../entity/Entity.ts";
import type { KeyFrame } from "./CinematicTimeLine.ts";
import { EventTimeLine } from "./EventTimeLine.ts";

export interface AnimationKey extends KeyFrame {
  readonly animationId: number;
  /** -1 plays for ever. */
  readonly loops: number;
  readonly restarts: boolean;
}

/** Chooses what an actor's figure plays. */
export class AnimationStateCinematicTimeLine extends EventTimeLine<AnimationKey> {
  protected override act(actor: Entity, { animationId, restarts, loops }: AnimationKey): void {
    actor.animation?.setAnimation(animationId, restarts, loops);
  }
}
