/*
 * Ties a GameSkeleton to an owning entity behind the Animation interface. The sizing, frame and
 * transform methods are empty here, so code that calls them on a general Animation gets no effect
 * from this class.
 */
import { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../skeletal/SkeletonResources.ts";
import { Animation } from "./Animation.ts";
import type { Entity } from "./Entity.ts";
import { Rect } from "./Rect.ts";

/** An object drawn by a skeleton that follows it. */
export class SkeletonAnimation extends Animation {
  override readonly gameSkeleton: GameSkeleton;
  readonly boundsRect = new Rect();

  constructor(owner: Entity, source: SkeletonResources | GameSkeleton) {
    super(owner);
    // A finished skeleton is used as it is; from resources, a new one is made for this owner.
    this.gameSkeleton = source instanceof GameSkeleton ? source : new GameSkeleton(owner, source);
  }

  /**
   * Width and height are 0, so they can't serve to measure the object.
   */
  override getWidth(): number {
    return 0;
  }
  override getHeight(): number {
    return 0;
  }
  override setAnimation(_id: number, _restart: boolean, _loops: number): void {}
  override setLoopCount(_loops: number): void {}
  override setSkeletonTransform(_x: number, _y: number, _rotation: number): void {}
  override updateFrame(): void {}
  override deallocate(): void {}
  dispose(): void {}
}
