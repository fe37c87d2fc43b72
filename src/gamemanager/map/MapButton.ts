import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";

/** An object of a menu that takes clicks. */
export interface MapButton extends Entity {
  /** Its shape and depth, when the map gives it one of its own. */
  readonly collider: CollisionPoly | null;
  isPointInside(x: number, y: number): boolean;
}
