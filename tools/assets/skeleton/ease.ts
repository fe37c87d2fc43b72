/*
 * Turns a named or custom ease into the curve stored in the skeleton file, and evaluates such a
 * curve where keys in between have to be computed.
 */
import type { Ease } from "../../../art/workshop.ts";
import type { Curve } from "./SkeletonFile.ts";

const CURVES: Record<Exclude<Ease, readonly number[]>, Curve> = {
  linear: "linear",
  in: [0.5, 0, 0.9, 0.6],
  out: [0.1, 0.4, 0.5, 1],
  inOut: [0.45, 0, 0.55, 1],
  overshoot: [0.3, 1.6, 0.6, 1],
  step: "step",
};

export const curveOf = (ease: Ease): Curve => (typeof ease === "string" ? CURVES[ease] : ease);

const bezier = (a: number, b: number, t: number) =>
  3 * a * t * (1 - t) ** 2 + 3 * b * t * t * (1 - t) + t ** 3;

/** Returns how much of the distance is done when `part` of the time has passed. */
export function progress(curve: Curve, part: number): number {
  if (curve === "linear") return part;
  if (curve === "step") return part < 1 ? 0 : 1;
  const [x1, y1, x2, y2] = curve;
  let low = 0;
  let high = 1;
  // Halving works because x rises with the parameter as long as x1 and x2 lie within 0 to 1; 24
  // rounds narrow it to about 6e-8.
  for (let round = 0; round < 24; round++) {
    const middle = (low + high) / 2;
    if (bezier(x1, x2, middle) < part) low = middle;
    else high = middle;
  }
  return bezier(y1, y2, (low + high) / 2);
}
