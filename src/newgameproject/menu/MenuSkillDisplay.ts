/*
 * Registers a map entity that has MenuSkillButtonManager lay out the skills from its position, and
 * then passes painting on to it.
 */
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { MenuSkillButtonManager } from "./MenuSkillButtonManager.ts";

const DISPLAY_TYPE = -1;

/** The place on a menu's map where the skills are shown. */
class MenuSkillDisplay extends BoxObject {
  override initializeEntity(): void {
    super.initializeEntity();
    // The layout is made here and kept, so a skill added later doesn't show until the next build.
    MenuSkillButtonManager.build(this.position.x, this.position.y);
  }

  override paint(batch: Batch, camera: Point): void {
    MenuSkillButtonManager.paint(batch, camera);
  }

  /**
   * True for any rectangle, whatever the object's own box.
   */
  override areObjectBoundsInsideRect(): boolean {
    return true;
  }
}

MapEntityFactory.register({
  name: "SKILLDISPLAYOBJECT",
  create: (_map, record) => new MenuSkillDisplay(DISPLAY_TYPE, record),
});
