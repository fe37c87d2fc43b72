/*
 * Shows a text at a place on the map until its time runs out, then removes itself. The orders fill
 * in the text, the time and the visibility, and `update` and `paint` do nothing until the hint is
 * switched on.
 */
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { BoxObject } from "../entity/BoxObject.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { level } from "../entity/EntityWorld.ts";
import { amount, flag, type Orders, phrase } from "../entity/orders.ts";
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

  static override readonly orders = {
    activate: flag((help, isOn) => {
      help.shown = isOn;
      if (isOn) level.current?.fadeOut();
    }),
    textTime: amount((help, seconds) => {
      help.textTimer.setTime(seconds);
      // `update` advances the timer only while the hint is shown, so a time set beforehand isn't
      // used up early.
      help.textTimer.activate();
    }),
    setText: phrase((help, words) => {
      help.text = words;
    }),
  } satisfies Orders<HelpText>;

  override update(): void {
    if (this.shown && this.textTimer.update(1)) this.setRemove(true);
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.shown) return;
    const { x, y } = this.position;
    // Subtracting the camera turns the place on the map into one on the screen.
    Bitmap.drawStringRedScaled(batch, this.text, x - camera.x, y + 20 - camera.y, 3);
  }
}

// Runs when the module is loaded, so the factory knows the name only after something has imported
// it.
MapEntityFactory.register({
  name: "HELPTEXT",
  orders: HelpText.orders,
  create: (_map, description) => new HelpText(description),
});
