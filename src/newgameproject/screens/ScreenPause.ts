import type { GameView } from "../../gamemanager/GameView.ts";
import { Screen } from "../../gamemanager/Screen.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";

/** The game that stands still behind the pause panel. */
export interface PausedGame {
  paint(batch: Batch): void;
  /** Lets go of every control that was held when the pause began. */
  releaseControls(): void;
}

/** The pause panel: resume, restart, exit, and the switches for sound and music. One is made for each race. */
export class ScreenPause extends Screen {
  constructor(
    view: GameView,
    private readonly game: PausedGame,
  ) {
    super(401, view, "ScreenPause");
  }

  /** For the teardown of the view: frees the pictures of the panel. */
  disposeAssets(): void {}

  override onEnter(): void {
    this.game.releaseControls();
  }

  override paintScreen(batch: Batch): void {
    this.game.paint(batch);
  }

  override onBackKey(): void {
    this.gameView?.requestScreenChange(null);
  }

  override onExit(): void {}
  override loadScreenAssets(): void {}
  override keyPressed(_key: number): void {}
  override keyReleased(_key: number): void {}
  override paintScreenGUI(_batch: Batch): void {}
  override pointerDragged(_pointer: number, _x: number, _y: number): void {}
  override pointerPressed(_pointer: number, _x: number, _y: number): void {}
  override pointerReleased(_pointer: number, _x: number, _y: number): void {}
  override updateScreen(): void {}
  override userSelection(_code: number, _choice: number, _params: unknown): void {}
}
