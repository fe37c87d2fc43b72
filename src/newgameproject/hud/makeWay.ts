import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";

/** The distance between the middle of a plane and the tips of its wings. */
const WINGS = 75;
const FULL = 255;
const CLEAR = 60;
/** A part of the HUD begins to turn clear when the plane is this many pixels away from it. */
const WAY = 40;

/**
 * Returns how opaque a part of the HUD may be, from its middle and half its size. It turns clear while the player flies
 * behind it, so that he sees himself and what comes at him.
 */
export function makeWay(x: number, y: number, halfWidth: number, halfHeight: number): number {
  const player = PlayerQuery.current?.getMainPlayer();
  if (!player) return FULL;
  const { cameraRect } = CameraController;
  const playerX = ((player.position.x - cameraRect.left) * SCREEN_WIDTH) / cameraRect.getWidth();
  const playerY = ((player.position.y - cameraRect.top) * SCREEN_HEIGHT) / cameraRect.getHeight();
  const gap = Math.max(Math.abs(playerX - x) - halfWidth, Math.abs(playerY - y) - halfHeight) - WINGS;
  return Math.trunc(Utility.clamp(CLEAR + ((FULL - CLEAR) * gap) / WAY, CLEAR, FULL));
}
