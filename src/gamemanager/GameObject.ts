import type { Collision } from "./collisions/Collision.ts";
import { Entity } from "./Entity.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import type { SkeletonAnimation } from "./SkeletonAnimation.ts";

/** An object that others can touch. */
export abstract class GameObject extends Entity {
  collision: Collision | null = null;
  /** A second skeleton that some objects carry with them. */
  secondaryAnimation: SkeletonAnimation | null = null;
  /** 1 looks to the right, -1 to the left. */
  facing = 1;
  moveDirection = 1;
  /** How far the object has come in a race. */
  progress = 0;

  constructor(typeId: number, _record: EntityMapInfo | null = null) {
    super();
    this.typeId = typeId;
    this.gameObject = this;
  }

  /** Readies a new object, or one fetched from a pool. */
  abstract initialize(): void;
  /** The result tells the caller nothing by itself: subclasses agree on it. */
  abstract onCollision(other: GameObject): boolean;
  abstract resetGameObject(): void;

  /** Sorts the object that has come furthest to the front. */
  compareTo(other: GameObject): number {
    return other.progress - this.progress;
  }

  takeDamage(_source: Entity, _amount: number): void {}
}
