import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";

/** Half the room that a thumb needs on a small phone. Buttons are at least twice as far apart. */
export const THUMB = 44;

/**
 * Returns an x at this distance from the left edge of the screen, or from the right one if the player steers with his
 * left hand.
 */
export const fromFreeHand = (x: number) => (PlayerProfile.hasKeysAtRight ? SCREEN_WIDTH - x : x);

/** True if a press hits a button over the flight. It counts a little outside of the picture, too. */
export function isUnderThumb({ enabled, centerX, centerY }: GUIObject, x: number, y: number): boolean {
  return enabled && Math.abs(x - centerX) < THUMB && Math.abs(y - centerY) < THUMB;
}
