import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Utility } from "../../gamemanager/Utility.ts";

/** Returns the angle towards a target, in degrees anticlockwise from the right. */
export function angleToTarget(x: number, y: number, { attachBone, position }: Entity): number {
  return attachBone
    ? Utility.angleBetweenPoints(x, y, attachBone.worldX, attachBone.worldY)
    : Utility.angleBetweenPoints(x, y, position.x, position.y);
}
