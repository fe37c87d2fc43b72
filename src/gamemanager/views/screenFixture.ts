import type { GameView } from "./GameView.ts";
import { Screen } from "./Screen.ts";
import { PlainView } from "./viewFixture.ts";

/** An overlay that does nothing. */
export class PlainScreen extends Screen {
  constructor(id: number, view: GameView = new PlainView(0)) {
    super(id, view);
  }

  override onEnter(): void {}
  override onExit(): void {}
  override loadScreenAssets(): void {}
  override keyPressed(): void {}
  override keyReleased(): void {}
  override onBackKey(): void {}
  override paintScreen(): void {}
  override paintScreenGUI(): void {}
  override pointerDragged(): void {}
  override pointerPressed(): void {}
  override pointerReleased(): void {}
  override updateScreen(): void {}
  override userSelection(): void {}
}
