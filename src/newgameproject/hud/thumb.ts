import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";

/** Half of what a thumb needs on a small phone: keys stand at least twice as far apart. */
export const THUMB = 44;

/** So far from the left edge, or from the right one for those who steer with the left hand. */
export const fromFreeHand = (x: number) => (PlayerProfile.hasKeysAtRight ? SCREEN_WIDTH - x : x);

/** Keys over a flight answer around their pictures too. */
export function isUnderThumb({ enabled, centerX, centerY }: GUIObject, x: number, y: number): boolean {
  return enabled && Math.abs(x - centerX) < THUMB && Math.abs(y - centerY) < THUMB;
}
