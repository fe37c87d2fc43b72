import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { PanelScreen } from "../menu/PanelScreen.ts";

const HINT_SCALE = 2;
/** Players tap on the hint. The next page has no price at this height, so one tap too many buys no crate. */
export const LAST_HINT_Y = 576;

/** One of the three steps in which a crate is opened, with a hint on what to do. */
export abstract class CrateScreen extends PanelScreen {
  protected readonly font: GameFont | null = SharedAssets.loadWhiteFont();

  constructor(
    id: number,
    view: GUIGameView,
    private readonly hintY: number,
  ) {
    super(id, view);
  }

  protected abstract getHint(): string | null;
  protected abstract paintContent(batch: Batch): void;

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    this.paintContent(batch);
    const hint = this.getHint();
    if (hint !== null) this.font?.drawStringCentered(batch, hint, SCREEN_CENTER_X, this.hintY, HINT_SCALE);
  }
}
