import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Utility } from "../../gamemanager/Utility.ts";

/** Degrees, anticlockwise from the right, to where a target can be hit. */
export function angleToTarget(x: number, y: number, { attachBone, position }: Entity): number {
  return attachBone
    ? Utility.angleBetweenPoints(x, y, attachBone.worldX, attachBone.worldY)
    : Utility.angleBetweenPoints(x, y, position.x, position.y);
}
