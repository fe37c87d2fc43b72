import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { BoxObject } from "../entity/BoxObject.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { level } from "../entity/EntityWorld.ts";
import type { Point } from "../geometry/Point.ts";
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { Timer } from "../Timer.ts";

const HELP_TEXT_TYPE = 343;

/** A hint that a switch shows for some seconds. */
export class HelpText extends BoxObject {
  private shown = false;
  private text = "";
  private readonly textTimer = new Timer(0);

  constructor(record: EntityMapInfo) {
    super(HELP_TEXT_TYPE, record);
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    if (attribute === "setText" && typeof value === "string") this.text = value;
    if (typeof value === "string") return;
    if (attribute === "activate") {
      this.shown = value === 1;
      if (this.shown) level.current?.fadeOut();
    }
    if (attribute === "textTime") {
      this.textTimer.setTime(value);
      this.textTimer.activate();
    }
  }

  override update(): void {
    if (this.shown && this.textTimer.update(1)) this.setRemove(true);
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.shown) return;
    const { x, y } = this.position;
    Bitmap.drawStringRedScaled(batch, this.text, x - camera.x, y + 20 - camera.y, 3);
  }
}

MapEntityFactory.register({
  name: "HELPTEXT",
  create: (_map, description) => new HelpText(description),
});
