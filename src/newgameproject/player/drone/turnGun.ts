import { Utility } from "../../../gamemanager/Utility.ts";
import type { Bone } from "../../../skeletal/Bone.ts";

/** The direction of guns without a target, in degrees. */
export const UP = 90;
/** The share of the remaining angle that a gun turns in each step. */
const EASE = 0.05;

/** Turns a gun towards an angle, which counts anticlockwise from the right. */
export function turnGun(gun: Bone | null, angle: number): void {
  if (gun) gun.rotation = Utility.lerpAngle(Utility.normalizeAngle(gun.rotation), angle, EASE);
}
