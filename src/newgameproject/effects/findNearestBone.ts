import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Bone } from "../../skeletal/Bone.ts";

/** Returns the index of the bone nearest to the source of a hit, or 0 without a source. */
export function findNearestBone(bones: readonly Bone[], source: Entity | null): number {
  if (!source) return 0;
  const { x, y } = source.position;
  let nearest = 0;
  let smallest = Number.POSITIVE_INFINITY;
  for (let index = 0; index < bones.length; index++) {
    const { worldX, worldY } = bones[index]!;
    const distance = Utility.distanceSquared(x, y, worldX, worldY);
    if (distance >= smallest) continue;
    smallest = distance;
    nearest = index;
  }
  return nearest;
}
