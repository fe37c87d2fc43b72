import type { GameObject } from "../entity/GameObject.ts";

/** What `CollisionManager.update` needs to know of the level being played. */
export interface CollisionArea {
  readonly player: GameObject | null;
  readonly projectiles: ProjectileCells;
  /** The cells of the level's grid that are updated in this step. */
  readonly cells: readonly CollisionCell[];
}

export interface CollisionCell {
  readonly objects: readonly GameObject[];
}

/** Projectiles, and a quick way to rule out those that can't reach an object. */
export interface ProjectileCells {
  readonly ofPlayer: readonly GameObject[];
  readonly ofEnemies: readonly GameObject[];
  /** Begins a new step. */
  reset(): void;
  /** Keeps in mind which cells an object covers. */
  cacheCells(object: GameObject): void;
  sharesCachedCells(projectile: GameObject): boolean;
  collideWithEachOther(): void;
}
