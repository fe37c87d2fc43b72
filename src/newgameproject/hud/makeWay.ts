import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";

/** From the middle of a plane to the tips of its wings. */
const WINGS = 75;
const FULL = 255;
const CLEAR = 60;
/** Pixels that the plane flies from where a part of the HUD begins to grow clear until it covers it. */
const WAY = 40;

/**
 * How opaque something that lies over the flight may be, by its middle and half its size: it makes way for the player, who
 * wants to see himself and what comes at him wherever he flies.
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
