import { CHILD_COLOR, PARENT_COLOR, paintLink, type Rgb } from "../gamemanager/entity/debugDrawing.ts";
import { GlobalObject } from "../gamemanager/entity/GlobalObject.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { Switch_v2 } from "../newgameproject/mapobjects/Switch_v2.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { DebugView } from "./DebugView.ts";

const LEGEND = {
  child: { label: "Child", x: 0.6, y: 0.03, color: CHILD_COLOR },
  parent: { label: "Parent", x: 0.72, y: 0.03, color: PARENT_COLOR },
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
      for (const target of entity.targets) {
        // This object stands for the whole game, so it has no place on the map.
        if (target instanceof GlobalObject) break;
        paintLink(batch, entity, target, lever.color, actor.color, map.cameraPoint);
      }
    }
  }

  override paintGUI(batch: Batch): void {
    for (const { label, x, y, color } of Object.values(LEGEND)) {
      const [red, green, blue]: Rgb = color;
      Bitmap.drawString(batch, label, x * SCREEN_WIDTH, y * SCREEN_HEIGHT, red, green, blue);
    }
  }
}
