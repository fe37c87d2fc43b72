import { GameView } from "./GameView.ts";

/** A view that lies over the current one and takes its pointer: dialogs and pop-ups. */
export abstract class GuiSubGameView extends GameView {
  /** True when the press was meant for this overlay. */
  abstract subViewPointerPressed(pointer: number, x: number, y: number): boolean;
  abstract subViewPointerReleased(pointer: number, x: number, y: number): boolean;

  subViewMouseMoved(_x: number, _y: number): void {}
  /** The overlay now lies on a view. */
  onOpened(): void {}
  /** The overlay was taken off its view. */
  onClosed(): void {}
}
