// The camera is as high as a driver's head, so a rival behind the player would grow until it hid him and the road. So
// it is drawn lower and lower instead, as if the camera looked over it. Distances are road units behind the player.
import { SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import type { AICar } from "./AICar.ts";

/** Up to this distance, a rival on the road would hide the player's head. */
export const ALONGSIDE = 600;
/** From this distance on, a jump doesn't lift the rival on the screen, because it would tower over the player. */
export const HELD_DOWN = 1200;
/** From this distance on, the rival can hit the player, so its driver has to be visible. */
const IN_REACH = 1600;
/** At this distance, the rival has left the screen at the bottom. */
export const OUT_OF_SIGHT = 2300;

/** Returns how many pixels below its real place a rival is drawn. */
export function getSinking({ behindPlayer, height, segment, position }: AICar): number {
  const onRoad =
    grow(100, behindPlayer, 0, ALONGSIDE) +
    grow(70, behindPlayer, ALONGSIDE, IN_REACH) +
    grow(230, behindPlayer, IN_REACH, OUT_OF_SIGHT);
  if (height <= 0 || behindPlayer <= ALONGSIDE || !segment?.isVisible()) return onRoad;
  const lift = (height * SCREEN_CENTER_Y * segment.lookAt(position).scale) | 0;
  return onRoad + grow(lift, behindPlayer, ALONGSIDE, HELD_DOWN);
}

/** Returns 0 at the distance `from`, all pixels at `to`, and a part of them in between. */
function grow(pixels: number, behind: number, from: number, to: number): number {
  return ((pixels * (Math.min(Math.max(behind, from), to) - from)) / (to - from)) | 0;
}
