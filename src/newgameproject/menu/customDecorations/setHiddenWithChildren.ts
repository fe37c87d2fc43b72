/*
 * Gives an entity and its direct children the same `hidden` value, overwriting their own; deeper
 * descendants aren't touched.
 */
import type { Entity } from "../../../gamemanager/entity/Entity.ts";

export function setHiddenWithChildren(entity: Entity, isHidden: boolean): void {
  entity.hidden = isHidden;
  for (let index = 0; index < entity.children.size; index++) entity.children.get(index).hidden = isHidden;
}
