/*
 * Draws what helps to understand a running map: `paintObjectDebug` adds the overlays of a single
 * object, and `paintMapDebug` those of the map as a whole. Both take places in the world and pass
 * the camera's point along for the conversion to the screen. Some parts appear only while their
 * switch in `Debug` is on.
 */
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { Entity } from "../entity/Entity.ts";
import type { Point } from "../geometry/Point.ts";
import { mapRects } from "./mapRects.ts";
import type { PolygonMap } from "./PolygonMap.ts";

const LINE_WIDTH = 2;
const LINE_HEIGHT = 25;

export function paintObjectDebug(entity: Entity, batch: Batch, camera: Point): void {
  entity.paintDebugOverlay(batch, camera);
  entity.paintBoundsDebug(batch, camera);
  entity.gameObject?.collision?.paint(batch, camera);
  const { x, y } = entity.position;
  if (Debug.isDebugActivated("Show Entity Properties")) {
    // The lines are stacked upwards, so the first is the lowest: for an object at y 300 they lie
    // at 200, 175, 150.
    let lineY = y - 100;
    for (const line of entity.debugLines) {
      Bitmap.drawStringRedRelative(batch, line, x, lineY, camera);
      lineY -= LINE_HEIGHT;
    }
  }
  if (Debug.isDebugActivated("Entity names")) Bitmap.drawStringRedRelative(batch, entity.name, x, y, camera);
}

/** Draws the rectangles that follow the camera, the grid, and the outlines of the colliders. */
export function paintMapDebug(map: PolygonMap, batch: Batch): void {
  const { cameraPoint, grid } = map;
  // The update and paint rectangles share one colour and the two removal rectangles another, so
  // the labels tell them apart.
  mapRects.update.paintDebug(batch, "updateRect", cameraPoint, 0, 255, 0, LINE_WIDTH);
  mapRects.sound.paintDebug(batch, "soundRect", cameraPoint, 0, 255, 255, LINE_WIDTH);
  mapRects.paint.paintDebug(batch, "paintRect", cameraPoint, 0, 255, 0, LINE_WIDTH);
  mapRects.objectRemove.paintDebug(batch, "objectRemoveRect", cameraPoint, 255, 0, 0, LINE_WIDTH);
  mapRects.bulletRemove.paintDebug(batch, "bulletRemoveRect", cameraPoint, 255, 0, 0, LINE_WIDTH);
  if (Debug.isDebugActivated("Show Grid (G)")) grid?.paintDebug(batch, cameraPoint);
  for (const collider of map.colliders) collider.paint(batch, cameraPoint);
}
