import { ArrayList } from "../platform/ArrayList.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import type { GuiSubGameView } from "./GuiSubGameView.ts";
import type { Screen } from "./Screen.ts";

/** A full-screen state of the game. One is current at a time; overlays are stacked on it as sub-views. */
export abstract class GameView {
  static readonly NO_VIEW = -999;

  id = 0;
  /** Open overlays, lowest first. */
  subViews = new ArrayList<GuiSubGameView>();
  pendingViewId = GameView.NO_VIEW;
  deallocating = false;
  shopScreenShowing = false;
  /** The view reacts when a finger comes down, so Enter has to come down on the focused element as well. */
  actsOnPress = false;

  constructor(name?: string) {
    void name;
  }

  abstract pause(): void;
  abstract resume(): void;
  abstract update(): void;
  abstract deallocate(): void;
  abstract onBackKey(): void;
  abstract pointerDragged(pointer: number, x: number, y: number): void;
  abstract pointerPressed(pointer: number, x: number, y: number): void;
  abstract pointerReleased(pointer: number, x: number, y: number): void;
  abstract userSelection(code: number, choice: number, params: unknown): void;
  abstract handleSwipe(direction: number, pointer: number): void;
  abstract keyPressed(key: number, player: number): void;
  abstract keyReleased(key: number, player: number): void;
  abstract paint(batch: Batch, unused: number): void;
  abstract paintGUI(batch: Batch): void;

  toString(): string {
    return this.constructor.name;
  }

  _deallocateClass() {
    if (this.deallocating) return;
    this.deallocating = true;
    this.subViews = new ArrayList();
    this.deallocating = false;
  }

  /** The mouse moved with no button down; in pixels of the drawing surface. */
  mouseMoved(_x: number, _y: number): void {}
  /** An overlay screen of this view has closed. */
  resumeFromScreen(): void {}
  /** Asks for an overlay screen, or with null for none; applied at the next update. */
  requestScreenChange(_screen: Screen | null): void {}
  /** Drawn above an open dialog. */
  paintOverDialog(_batch: Batch): void {}

  addSubView(subView: GuiSubGameView) {
    this.subViews.add(subView);
  }

  removeSubView(subView: GuiSubGameView) {
    this.subViews.remove(subView);
  }

  setPendingViewId(id: number) {
    this.pendingViewId = id;
  }
}
