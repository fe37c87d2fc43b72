import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Screen } from "../../../gamemanager/views/Screen.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";

/** An overlay that lies over the flight. */
export abstract class FlightOverlay extends Screen {
  /** True if the flight goes on below the overlay and the player steers. */
  readonly isInPlay: boolean = false;
  /** True if the HUD stays on the screen and its buttons work. */
  readonly showsHud: boolean = false;

  override get isSteered(): boolean {
    return this.isInPlay;
  }

  override paintScreen(batch: Batch): void {
    PolygonMap.currentMap?.paint(batch);
  }
}
