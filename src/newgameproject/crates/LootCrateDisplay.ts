import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";

const DISPLAY_TYPE = -1;

interface CrateEntry {
  update(): void;
  paint(batch: Batch, camera: Point): void;
}

/** Shows things about crates in the menus. Other code adds its entries while a menu is open. */
export class LootCrateDisplay {
  private static entries: CrateEntry[] = [];

  static init(): void {
    LootCrateDisplay.entries = [];
  }

  static add(entry: CrateEntry): void {
    LootCrateDisplay.entries.push(entry);
  }

  static update(): void {
    for (const entry of LootCrateDisplay.entries) entry.update();
  }

  static paint(batch: Batch, camera: Point): void {
    for (const entry of LootCrateDisplay.entries) entry.paint(batch, camera);
  }
}

/** The place on a menu's map where the entries are shown. */
class MenuLootCrateDisplay extends BoxObject {
  override update(): void {
    LootCrateDisplay.update();
  }

  override paint(batch: Batch, camera: Point): void {
    LootCrateDisplay.paint(batch, camera);
  }

  override shouldUpdateObject(): boolean {
    return true;
  }

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }
}

MapEntityFactory.register({
  name: "MENULOOTCRATEDISPLAY",
  create(_map, record) {
    LootCrateDisplay.init();
    return new MenuLootCrateDisplay(DISPLAY_TYPE, record);
  },
});
