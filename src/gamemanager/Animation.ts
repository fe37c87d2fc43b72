import type { SpriteFrame } from "../platform/graphics/SpriteFrame.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import type { Entity } from "./Entity.ts";

/** How an object is drawn and moved, whatever it is made of. Animations are chosen by number. */
export abstract class Animation {
  owner: Entity | null;
  gameSkeleton: GameSkeleton | null = null;
  /** The frames of drawn animations, one strip for each animation. */
  strips: SpriteFrame[][] | null = null;
  currentAnimation = 0;
  frameIndex = 0;
  /** Plays still to come; -1 plays for ever. */
  loopCount = 0;
  private deallocating = false;

  constructor(owner: Entity | null) {
    this.owner = owner;
  }

  abstract getWidth(): number;
  abstract getHeight(): number;
  abstract setAnimation(id: number, restart: boolean, loops: number): void;
  abstract setLoopCount(loops: number): void;
  /** One step, at the owner's place. */
  abstract updateFrame(): void;
  abstract deallocate(): void;

  setSkeletonTransform(_x: number, _y: number, _rotation: number): void {}
  advance(_frameSkip: number): void {}
  advanceFrames(_frameSkip: number): void {}
  updateBoundingRect(_x: number, _y: number): void {}

  _deallocateClass(): void {
    if (this.deallocating) return;
    this.deallocating = true;
    this.deallocate();
    this.deallocating = false;
  }
}
