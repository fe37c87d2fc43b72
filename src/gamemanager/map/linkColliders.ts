import { Debug, LogTag } from "../../platform/Debug.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/** Colliders with this in their names only show when the player is behind their owner. */
const OVERLAP = "decoOverlapPlayerCollider";

/** Gives platforms and buttons the colliders that belong to them. */
export function linkColliders(map: PolygonMap): void {
  for (const collider of map.colliders) attachBelongsTo(map, collider);
}

/** Gives the collider to the object that its "belongsTo" attribute names. */
function attachBelongsTo(map: PolygonMap, collider: CollisionPoly): void {
  const ownerName = collider.attributes.get("belongsTo");
  const owner = ownerName === null ? null : map.entityByName.get(ownerName);
  if (ownerName !== null && !owner) {
    Debug.log(`${collider.name}: no object with the name "${ownerName}"`, LogTag.WARNING);
  }
  if (collider.name.includes(OVERLAP)) {
    map.colliders.delete(collider);
    owner?.attachOverlap(collider);
  } else {
    owner?.setCollider(collider);
  }
}
