import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { ViewId } from "../ids/ViewId.ts";
import { FLIGHT_LOOK } from "../screens/flightLook.ts";
import { LoadingPicture } from "../screens/LoadingPicture.ts";
import { MenuView } from "./MenuView.ts";

/** What is seen while the hangar is on its way. Where it never comes, the player is back in the main menu. */
export class ViewWayToHangar extends MenuView {
  private readonly picture = new LoadingPicture(FLIGHT_LOOK);

  constructor() {
    super("ViewWayToHangar");
    // The way back, and the way out when a file doesn't come, lead to where the player was before.
    this.id = ViewId.MAIN_MENU;
    this.hasOwnMeter = true;
    this.startSound();
  }

  override update(): void {
    if (!this.isLeaving()) GameGlobals.requestViewChange(ViewId.SURVIVAL);
  }

  override paintGUI(batch: Batch): void {
    this.picture.paint(batch);
  }

  override deallocate(): void {
    this.picture.dispose();
    super.deallocate();
  }
}
