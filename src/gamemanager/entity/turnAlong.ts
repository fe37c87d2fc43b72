import type { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import type { Entity } from "./Entity.ts";

/** The share of the remaining angle that an object turns in each step. */
const TURN = 0.15;

/** Turns an object gently to the direction in which it flies. Without rotation, figures look down the screen. */
export function turnAlong(object: Entity, { x, y }: Readonly<Pick<Point, "x" | "y">>): void {
  const wanted = Utility.normalizeAngle(90 - Utility.angleOfVector(x, y));
  object.rotation = Utility.lerpAngle(Utility.normalizeAngle(object.rotation), wanted, TURN);
}
