// The camera is as high as a driver's head, so a rival behind the player would grow until it hid him and the road.
// It sinks out of the picture instead, as if the camera looked over it. Distances are road units behind the player.
import { SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import type { AICar } from "./AICar.ts";

/** Up to here, a rival on the road would hide the player's head. */
export const ALONGSIDE = 600;
/** From here on, a jump no longer lifts it in the picture: it would tower over him. */
export const HELD_DOWN = 1200;
/** From as far as this it can bump him, so its driver has to be seen. */
const IN_REACH = 1600;
/** It has left the picture at the bottom. */
export const OUT_OF_SIGHT = 2300;

/** Whole pixels by which a rival is drawn below its place. */
export function getSinking({ behindPlayer, height, segment, position }: AICar): number {
  const onRoad =
    grow(100, behindPlayer, 0, ALONGSIDE) +
    grow(70, behindPlayer, ALONGSIDE, IN_REACH) +
    grow(230, behindPlayer, IN_REACH, OUT_OF_SIGHT);
  if (height <= 0 || behindPlayer <= ALONGSIDE || !segment?.isVisible()) return onRoad;
  const lift = (height * SCREEN_CENTER_Y * segment.lookAt(position).scale) | 0;
  return onRoad + grow(lift, behindPlayer, ALONGSIDE, HELD_DOWN);
}

/** None of the pixels at `from`, all of them at `to`. */
function grow(pixels: number, behind: number, from: number, to: number): number {
  return ((pixels * (Math.min(Math.max(behind, from), to) - from)) / (to - from)) | 0;
}
