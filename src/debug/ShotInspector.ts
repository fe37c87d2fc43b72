/*
 * Goes through the player's shots and then the other shots of the bullet manager, and paints
 * debugging marks over each. The overlay and the bounds are requested for every shot, while name
 * and properties depend on a debug switch each. Without a current map there is no camera to place
 * them by, so nothing is painted.
 */
import type { Point } from "../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import type { Bullet } from "../newgameproject/bullets/Bullet.ts";
import { CustomBulletManager } from "../newgameproject/bullets/CustomBulletManager.ts";
import { Debug } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { DebugView } from "./DebugView.ts";

/** Shows the properties of shots. Other objects of a map show their own, but shots are in none of the map's lists. */
export class ShotInspector extends DebugView {
  override paint(batch: Batch): void {
    const camera = PolygonMap.currentMap?.cameraPoint;
    if (!camera) return;
    for (const shots of [CustomBulletManager.playerCustomBullets, CustomBulletManager.customBullets])
      for (const shot of shots) paintShot(batch, shot, camera);
  }
}

function paintShot(batch: Batch, shot: Bullet, camera: Point): void {
  shot.paintDebugOverlay(batch, camera);
  shot.paintBoundsDebug(batch, camera);
  const { x, y } = shot.position;
  if (Debug.isDebugActivated("Entity names")) Bitmap.drawStringRedRelative(batch, String(shot), x, y, camera);
  // The text sits 25 above the position, so that it doesn't cover the name when both switches are
  // on.
  if (Debug.isDebugActivated("Show Entity Properties"))
    Bitmap.drawStringRedRelative(batch, `HP: ${shot.hp} owner: ${shot.owner}`, x, y - 25, camera);
}
