import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { GuiScreens } from "../menu/GuiScreens.ts";

const HINT_SCALE = 2;

/** One of the three steps in which a crate is opened. A tap anywhere, or the Enter key, is told to it. */
export abstract class CrateScreen extends GuiScreens {
  protected readonly font: GameFont | null = SharedAssets.loadWhiteFont();

  constructor(
    id: number,
    view: GUIGameView,
    private readonly hintY: number,
  ) {
    super(id, view);
  }

  protected abstract getHint(): string | null;
  protected abstract tap(x: number, y: number): void;
  protected abstract paintContent(batch: Batch): void;

  override onEnter(): void {
    ButtonSelector.clear();
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    this.paintContent(batch);
    const hint = this.getHint();
    if (hint !== null) this.font?.drawStringCentered(batch, hint, SCREEN_CENTER_X, this.hintY, HINT_SCALE);
  }

  override pointerPressed(): void {}
  override pointerDragged(): void {}

  override pointerReleased(_pointer: number, x: number, y: number): boolean {
    this.tap(x, y);
    return true;
  }
}
