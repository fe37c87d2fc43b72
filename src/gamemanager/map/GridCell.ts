import type { CollisionCell } from "../collisions/CollisionArea.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";
import type { GameObject } from "../entity/GameObject.ts";

/** The contents of one cell of a map's grid. An object that covers several cells is in all of them. */
export class GridCell implements CollisionCell {
  /** Ground and walls. */
  readonly colliders: CollisionPoly[] = [];
  /** Moving objects that take part in collisions. */
  readonly collidable: GameObject[] = [];
  /** Moving objects that aren't updated until the camera comes near. */
  readonly resting: Entity[] = [];
  /** Scenery. It stays in place, or moves with another object. */
  readonly staticEntities: Entity[] = [];
  /** The scenery that has to be updated. */
  readonly animatedEntities: Entity[] = [];
}
