import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";

/** What a thumb needs on a small phone, and what keys that stand side by side have from one to the next. */
const HALF_SIZE = 40.5;

/** Keys over a flight answer around their pictures too. */
export function isUnderThumb({ enabled, centerX, centerY }: GUIObject, x: number, y: number): boolean {
  return enabled && Math.abs(x - centerX) < HALF_SIZE && Math.abs(y - centerY) < HALF_SIZE;
}
