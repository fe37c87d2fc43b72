import type { GameView } from "../../gamemanager/GameView.ts";
import { Screen } from "../../gamemanager/Screen.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { paintMap } from "../RaceDrawing.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { ViewTarmacDashNew } from "../ViewTarmacDashNew.ts";

/** The board after a race: decides whether it was won, pays, and leads on. */
export class ScreenLevelClear extends Screen {
  constructor(view: GameView) {
    super(404, view, "ScreenLevelClear");
  }

  override onEnter(): void {}

  override updateScreen(): void {
    ViewTarmacDashNew.updateRace();
  }

  override paintScreen(batch: Batch): void {
    paintMap(TarmacDashMap.getInstance(), batch);
  }

  override paintScreenGUI(_batch: Batch): void {}
  override pointerReleased(): void {}

  deallocate(): void {}

  override onExit(): void {}
  override loadScreenAssets(): void {}
  override keyPressed(): void {}
  override keyReleased(): void {}
  override onBackKey(): void {}
  override pointerPressed(): void {}
  override pointerDragged(): void {}
  override userSelection(): void {}
}
