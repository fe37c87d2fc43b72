import type { Entity } from "../gamemanager/entity/Entity.ts";
import type { Point } from "../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { Switch_v2 } from "../newgameproject/mapobjects/Switch_v2.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { DebugView } from "./DebugView.ts";

const LINE_WIDTH = 3;

type Rgb = readonly [red: number, green: number, blue: number];

const LEGEND = {
  child: { label: "Child", x: 0.6, y: 0.03, color: [255, 165, 0] },
  parent: { label: "Parent", x: 0.72, y: 0.03, color: [0, 255, 0] },
  switch: { label: "Switch", x: 0.6, y: 0.1, color: [0, 255, 255] },
  actor: { label: "Actor", x: 0.72, y: 0.1, color: [0, 153, 255] },
} as const;

/** Draws a line from each parent to its children, and from each switch to what it acts on. */
export class DebugEntityRelation extends DebugView {
  override paint(batch: Batch): void {
    const map = PolygonMap.currentMap;
    if (!map) return;
    const { switch: lever, actor } = LEGEND;
    for (const entity of map.entities) {
      entity.paintChildLinks(batch, map.cameraPoint);
      if (!(entity instanceof Switch_v2)) continue;
      for (const target of entity.targets)
        paintLink(batch, entity, target, lever.color, actor.color, map.cameraPoint);
    }
  }

  override paintGUI(batch: Batch): void {
    for (const { label, x, y, color } of Object.values(LEGEND)) {
      const [red, green, blue]: Rgb = color;
      Bitmap.drawString(batch, label, x * SCREEN_WIDTH, y * SCREEN_HEIGHT, red, green, blue);
    }
  }
}

/** Each half has the colour of the end that it belongs to. */
function paintLink(
  batch: Batch,
  from: Entity,
  to: Entity,
  fromColor: Rgb,
  toColor: Rgb,
  camera: Point,
): void {
  const [x1, y1] = [from.position.x - camera.x, from.position.y - camera.y];
  const [x2, y2] = [to.position.x - camera.x, to.position.y - camera.y];
  const [x, y] = [(x1 + x2) / 2, (y1 + y2) / 2];
  Bitmap.drawLine(batch, x1, y1, x, y, LINE_WIDTH, ...fromColor, 255);
  Bitmap.drawLine(batch, x, y, x2, y2, LINE_WIDTH, ...toColor, 255);
}
