import type { GameObject } from "../entity/GameObject.ts";

/** What `CollisionManager.update` needs to know of the current level. */
export interface CollisionArea {
  readonly player: GameObject | null;
  readonly projectiles: Projectiles;
  /** The cells of the level's grid that are updated in this step. */
  readonly cells: readonly CollisionCell[];
}

export interface CollisionCell {
  readonly collidable: readonly GameObject[];
}

/** The projectiles of both sides. They are not sorted into cells, because there are too many of them. */
export interface Projectiles {
  readonly count: number;
  /** Tells the projectiles that a new step begins, so all of them have moved. */
  beginStep(): void;
  /** Calls `visit` for each projectile that may touch the object. */
  visitNear(object: GameObject, visit: (object: GameObject, projectile: GameObject) => void): void;
  checkPlayerAndEnemyBulletCollision(): void;
}
