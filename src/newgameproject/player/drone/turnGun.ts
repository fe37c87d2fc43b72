import { Utility } from "../../../gamemanager/Utility.ts";
import type { Bone } from "../../../skeletal/Bone.ts";

/** Where guns look when there is nothing to shoot at. */
export const UP = 90;
/** Part of the remaining way that a gun turns in each step. */
const EASE = 0.05;

/** Angles count anticlockwise from the right. */
export function turnGun(gun: Bone | null, angle: number): void {
  if (gun) gun.rotation = Utility.lerpAngle(Utility.normalizeAngle(gun.rotation), angle, EASE);
}
