import type { Batch } from "../../platform/graphics/Batch.ts";
import { GUIGameView } from "../menu/GUIGameView.ts";
import { drawDebugCounts } from "../profile/drawDebugCounts.ts";

const SCREEN = 2014;

/** The player chooses the crate that he opens. */
export class ViewCrateSelect extends GUIGameView {
  constructor(id: number) {
    super(id, SCREEN, { first: "chest_GUI_Button.001" });
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    drawDebugCounts(batch);
  }
}
