import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";

/** Half of what a thumb needs on a small phone: keys stand at least twice as far apart. */
export const THUMB = 44;

/** Keys over a flight answer around their pictures too. */
export function isUnderThumb({ enabled, centerX, centerY }: GUIObject, x: number, y: number): boolean {
  return enabled && Math.abs(x - centerX) < THUMB && Math.abs(y - centerY) < THUMB;
}
