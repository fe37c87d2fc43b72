import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Screen } from "../../../gamemanager/views/Screen.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";

/** An overlay with the flight behind it. */
export abstract class FlightOverlay extends Screen {
  /** The flight goes on under it, and the player steers. */
  readonly isInPlay: boolean = false;
  /** The HUD stays on the screen, and its buttons work. */
  readonly showsHud: boolean = false;

  override get isSteered(): boolean {
    return this.isInPlay;
  }

  override paintScreen(batch: Batch): void {
    PolygonMap.currentMap?.paint(batch);
  }
}
