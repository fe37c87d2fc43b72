import type { GameObject } from "../entity/GameObject.ts";

/** What `CollisionManager.update` needs to know of the level being played. */
export interface CollisionArea {
  readonly player: GameObject | null;
  readonly projectiles: Projectiles;
  /** The cells of the level's grid that are updated in this step. */
  readonly cells: readonly CollisionCell[];
}

export interface CollisionCell {
  readonly collidable: readonly GameObject[];
}

/** Projectiles lie in no cells: there are too many of them. */
export interface Projectiles {
  /** How many there are, of both sides. */
  readonly count: number;
  /** All have moved since the last step. */
  beginStep(): void;
  /** Names those that may touch an object, of both sides. */
  visitNear(object: GameObject, visit: (object: GameObject, projectile: GameObject) => void): void;
  checkPlayerAndEnemyBulletCollision(): void;
}
