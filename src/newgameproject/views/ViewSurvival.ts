import { ViewId } from "../ids/ViewId.ts";
import { GameMode } from "../levels/GameMode.ts";
import { GUIGameView } from "../menu/GUIGameView.ts";
import { hangarHome } from "../menu/hangarHome.ts";

const SCREEN = 2007;

/** The hangar: the player chooses a mode, gets his plane ready and flies. */
export class ViewSurvival extends GUIGameView {
  constructor() {
    super(ViewId.SURVIVAL, SCREEN, { first: "survivalOptionPanel_GUI_Button.001" });
    GameMode.current = null;
    hangarHome.isHome = true;
  }

  /** Only the hangar's own key leads back to the race. */
  override setPendingViewId(id: number): void {
    if (id === ViewId.MAIN_MENU) hangarHome.isHome = false;
    super.setPendingViewId(id);
  }
}
