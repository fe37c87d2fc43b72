import { GameView } from "./GameView.ts";

/** An overlay on the current view that takes its pointer, such as a dialog. */
export abstract class GuiSubGameView extends GameView {
  /** Returns true if the press was meant for this overlay. */
  abstract subViewPointerPressed(pointer: number, x: number, y: number): boolean;
  abstract subViewPointerReleased(pointer: number, x: number, y: number): boolean;

  subViewMouseMoved(_x: number, _y: number): void {}
  /** Called when the overlay has been laid over a view. */
  onOpened(): void {}
  /** Called when the overlay has been taken off its view. */
  onClosed(): void {}
}
