import type { CollisionCell } from "../collisions/CollisionArea.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";
import type { GameObject } from "../entity/GameObject.ts";

/** What lies in one cell of a map's grid. Whatever covers several cells is in all of them. */
export class GridCell implements CollisionCell {
  /** Ground and walls. */
  readonly colliders: CollisionPoly[] = [];
  /** Moving objects that others can touch. */
  readonly collidable: GameObject[] = [];
  /** Moving objects that do nothing until the camera comes near. */
  readonly resting: Entity[] = [];
  /** Scenery. It stays where it is, or goes along with something else. */
  readonly staticEntities: Entity[] = [];
  /** The part of the scenery that has to be updated. */
  readonly animatedEntities: Entity[] = [];
}
