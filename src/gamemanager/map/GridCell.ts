import type { CollisionCell } from "../collisions/CollisionArea.ts";
import type { Entity } from "../entity/Entity.ts";
import type { GameObject } from "../entity/GameObject.ts";

/** What lies in one cell of a map's grid. An object that covers several cells is in all of them. */
export class GridCell implements CollisionCell {
  /** Moving objects that others can touch. */
  readonly objects: GameObject[] = [];
  readonly enemies: GameObject[] = [];
  /** Scenery, which stays where it is. */
  readonly staticEntities: Entity[] = [];
  /** The part of the scenery that has to be updated. */
  readonly animatedEntities: Entity[] = [];
}
