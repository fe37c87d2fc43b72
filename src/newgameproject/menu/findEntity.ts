import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";

/** Returns null if the menu has no entity with this name and of this kind. */
export function findEntity<Kind extends Entity>(
  name: string | null | undefined,
  kind: abstract new (...args: never) => Kind,
): Kind | null {
  const entity = name ? PolygonMap.entityByName.get(name) : null;
  return entity instanceof kind ? entity : null;
}

export const findAnyEntity = (name: string | null | undefined): Entity | null =>
  name ? PolygonMap.entityByName.get(name) : null;
