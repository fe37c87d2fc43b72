import type { AnimationEvent } from "../../../skeletal/AnimationEventListener.ts";
import type { PlayerBody } from "../PlayerBody.ts";
import type { PlayerMovement } from "../PlayerMovement.ts";

export const StateId = { EMPTY: -1, DIE: 8, HURT: 15, VICTORY: 24, PLANE_FLY: 121 } as const;

/** A state that a player is in. */
export abstract class PlayerState {
  abstract readonly id: number;

  constructor(protected readonly player: PlayerBody) {}

  abstract enterState(): void;
  exitState(): void {}
  /** Updates the state for one step. Returns the next state, or null to stay. */
  abstract updateState(): number | null;
  stateAnimationComplete(_animation: number): void {}
  stateAnimationEvent(_event: Readonly<AnimationEvent>): void {}
}

/** A state in which the player goes on flying. */
export abstract class FlyingState extends PlayerState {
  constructor(
    player: PlayerBody,
    protected readonly movement: PlayerMovement,
  ) {
    super(player);
  }
}
