import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../../platform/graphics/screen.ts";
import { flight } from "../../views/flight.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import { PlayerRide } from "./PlayerRide.ts";

/** Who steers with a finger gets into the ride below his plane by a tap on it, and out by another one. */
export function tapRide(screenX: number, screenY: number): void {
  const player = PlayerQuery.current?.getMainPlayer();
  const { cameraRect } = CameraController;
  const x = cameraRect.left + (screenX / SCREEN_WIDTH) * cameraRect.getWidth();
  const y = cameraRect.top + (screenY / SCREEN_HEIGHT) * cameraRect.getHeight();
  flight.tutorialPanel?.tap(x, y);
  if (player instanceof PlayerRide) {
    if (player.collision?.isPointInside(x, y)) player.getOut();
    return;
  }
  for (const entity of PolygonMap.currentMap?.entities ?? []) {
    if (!(entity instanceof PlayerRide) || !player?.collision || !entity.collision) continue;
    if (entity.collision.isPointInside(x, y) && entity.collision.intersects(player.collision))
      entity.takeIn(player);
  }
}
