/*
 * Draws the bought daily packs as a row of pictures with texts, centred on the entity's place on
 * the map. Loading the module registers the class under a name, through which map records create
 * it. From then on, update sets the hidden flag and paint obeys it.
 */
import { hideConditions, isOneTrue } from "../../../gamemanager/decorations/hideConditions.ts";
import { BoxObject } from "../../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { InformationUnit } from "../InformationUnit.ts";
import { DailyPackInformation } from "../packs.ts";
import { getPictureName, getStoreItemImage } from "./goodPictures.ts";

const DISPLAY_TYPE = 15555;
const PICTURE = 0.4;
const TEXT = { x: 46, size: 0.78 } as const;
const STEP = 500;

const dailyPackDisplaySettings = new Settings({ hideCondition: hideConditions });

/** Shows the daily packs that the player has bought, side by side, and what each of them pays now. */
export class DailyPackDisplay extends BoxObject {
  private readonly hideConditions: readonly string[] | null;
  /**
   * Collected once, when the display is made, so a pack bought later is missing until a new
   * display exists. The instanceof test also drops ids without an item.
   */
  private readonly packs = InformationUnit.getBoughtDailyPacks()
    .map(InformationUnit.getItem)
    .filter((item) => item instanceof DailyPackInformation)
    .map((item) => ({ item, image: getStoreItemImage(getPictureName(item)) }));

  constructor(record: EntityMapInfo) {
    super(DISPLAY_TYPE, record);
    this.hideConditions = record.read(dailyPackDisplaySettings).hideCondition;
  }

  override update(): void {
    // Without conditions, the hidden flag stays as it is.
    if (this.hideConditions) this.hidden = isOneTrue(this.hideConditions);
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.hidden) return;
    // The middle of the first pack's space. Three packs start 500 to the left of the position, a
    // single one exactly on it.
    const left = this.position.x - camera.x - ((this.packs.length - 1) * STEP) / 2;
    const y = this.position.y - camera.y;
    this.packs.forEach(({ item, image }, index) => {
      // Moves the picture a third of a step to the left, since its text starts to the right of its
      // middle.
      const x = left + index * STEP - STEP / 3;
      Bitmap.drawBitmapCentered(batch, image, x, y, PICTURE);
      const font = GameGlobals.defaultFont;
      font?.drawStringScaled(
        batch,
        item.describe(),
        x + TEXT.x,
        y - (font.lineHeight * TEXT.size) / 2,
        TEXT.size,
      );
    });
  }
}

MapEntityFactory.register({
  name: "DAILYPACKDISPLAY",
  settings: [dailyPackDisplaySettings],
  create: (_map, record) => new DailyPackDisplay(record),
});
