import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { Part } from "../entity/Part.ts";
import type { Point } from "../geometry/Point.ts";

/** What an animation knows of the object that it shows. */
export interface AnimatedObject extends AnimationEventListener {
  readonly position: Readonly<Point>;
  readonly rotation: number;
  readonly timeScale: number;
  readonly animationFrameSkip: number;
  animationStateComplete(animationId: number): void;
}

/** How an object is drawn and moved, whatever it is made of. Animations are chosen by number. */
export abstract class Animation extends Part {
  readonly owner: AnimatedObject | null;
  readonly gameSkeleton: GameSkeleton | null = null;
  currentAnimation = 0;
  /** Plays still to come; -1 plays for ever. */
  loopCount = 0;
  private deallocating = false;

  constructor(owner: AnimatedObject | null) {
    super();
    this.owner = owner;
  }

  abstract getWidth(): number;
  abstract getHeight(): number;
  /** Does nothing to an animation that is playing already, unless it is to restart. */
  abstract setAnimation(id: number, restart: boolean, loops: number): void;
  abstract setLoopCount(loops: number): void;
  /** One step, at the owner's place. */
  abstract updateFrame(): void;
  /** Lets go of what belongs to this animation alone. */
  abstract deallocate(): void;

  setSkeletonTransform(_place: Readonly<{ x: number; y: number }>, _rotation: number): void {}

  /** One step, of which only every (n + 1)th moves the skeleton. */
  advance(_frameSkip: number): void {}

  /** One step, whatever the number. */
  advanceFrames(_frameSkip: number): void {
    this.updateFrame();
  }

  updateBoundingRect(_x: number, _y: number): void {}

  _deallocateClass(): void {
    if (this.deallocating) return;
    this.deallocating = true;
    this.deallocate();
    this.deallocating = false;
  }
}
