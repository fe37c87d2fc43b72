import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../../platform/graphics/screen.ts";
import { flight } from "../../flight/flight.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import { PlayerRide } from "./PlayerRide.ts";

/** How many units beside a ride a tap still counts, because a thumb isn't exact. */
const AROUND = 30;

const isOn = ({ edges }: PlayerRide, x: number, y: number): boolean =>
  x > edges.left - AROUND && x < edges.right + AROUND && y > edges.top - AROUND && y < edges.bottom + AROUND;

/**
 * Handles a tap on the map. A tap on a ride that waits sends the plane there to board it. A tap on the player's own
 * ride lets him out.
 */
export function tapRide(screenX: number, screenY: number): void {
  const player = PlayerQuery.current?.getMainPlayer();
  const { cameraRect } = CameraController;
  const x = cameraRect.left + (screenX / SCREEN_WIDTH) * cameraRect.getWidth();
  const y = cameraRect.top + (screenY / SCREEN_HEIGHT) * cameraRect.getHeight();
  flight.activeTutorialPanel?.tap(x, y);
  if (!player) return;
  if (player instanceof PlayerRide) {
    if (isOn(player, x, y)) player.tap();
    return;
  }
  player.movement.goal = null;
  for (const entity of PolygonMap.currentMap?.entities ?? [])
    if (entity instanceof PlayerRide && !entity.occupied && isOn(entity, x, y)) player.movement.goal = entity;
}
