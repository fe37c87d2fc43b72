import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { Part } from "../entity/Part.ts";
import type { Point } from "../geometry/Point.ts";

/** What an animation needs to know of the object that it shows. */
export interface AnimatedObject extends AnimationEventListener {
  readonly position: Readonly<Point>;
  readonly rotation: number;
  readonly timeScale: number;
  readonly animationFrameSkip: number;
  animationStateComplete(animationId: number): void;
}

/** Draws and moves an object, whatever its figure is made of. Animations are chosen by number. */
export abstract class Animation extends Part {
  readonly owner: AnimatedObject | null;
  readonly gameSkeleton: GameSkeleton | null = null;
  currentAnimation = 0;
  /** How many more times the animation plays. -1 repeats it forever. */
  loopCount = 0;
  private deallocating = false;

  constructor(owner: AnimatedObject | null) {
    super();
    this.owner = owner;
  }

  abstract getWidth(): number;
  abstract getHeight(): number;
  /** Does nothing if the animation is already playing, unless `restart` is true. */
  abstract setAnimation(id: number, restart: boolean, loops: number): void;
  abstract setLoopCount(loops: number): void;
  /** Runs one step, at the owner's place. */
  abstract updateFrame(): void;
  /** Releases what belongs to this animation alone. */
  abstract deallocate(): void;

  setSkeletonTransform(_place: Readonly<{ x: number; y: number }>, _rotation: number): void {}

  /** Runs one step, but moves the skeleton only in every (frameSkip + 1)-th step. */
  advance(_frameSkip: number): void {}

  /** Runs one step, and always moves the figure. */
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
