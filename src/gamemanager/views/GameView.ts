import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";
import { Sound } from "../../platform/sound/Sound.ts";
import { GameHooks } from "../GameHooks.ts";
import type { GuiSubGameView } from "./GuiSubGameView.ts";
import type { Screen } from "./Screen.ts";

const NO_VIEW = -999;

const viewNames = new Map([
  [505, "levelSelect"],
  [509, "bikeSelect"],
  [516, "autoAtLaunch"],
]);

/** A full-screen state of the game. One is current at a time; overlays are stacked on it as sub-views. */
export abstract class GameView {
  /** Opens another view. Answers false while that view's code is still on its way. */
  static changeView: (id: number) => boolean = () => true;

  id = 0;
  /** Open overlays, lowest first. */
  subViews = new ArrayList<GuiSubGameView>();
  pendingViewId = NO_VIEW;
  deallocating = false;
  /** Where the player goes when the view's files don't come; null for where he was before. */
  retreatViewId: number | null = null;
  /** While its files are on their way, the view shows by itself how far they are. */
  hasOwnMeter = false;
  /** A race or flight: thumbs hammer on it. When the page is hidden, it pauses by itself, and its sounds only fall silent. */
  isPlayed = false;
  /** The view reacts when a finger comes down, so Enter has to come down on the focused element as well. */
  actsOnPress = false;

  /** Whom keys and fingers mean now: the view, or an overlay screen that lies over it. */
  get inputOwner(): object {
    return this;
  }

  /** Keys and sticks steer what is played here. Elsewhere they move the focus. */
  get isSteered(): boolean {
    return false;
  }

  /** A name announces the view to the host page. */
  constructor(name?: string) {
    if (name === undefined) return;
    const parameters = new DictionaryKeyValue<string, unknown>();
    parameters.put("ViewName", name);
    AnalyticsLogger.logEvent("GameView", parameters);
  }

  /** How the host page's statistics call the place that the player came from. */
  static getViewName(viewId: number): string {
    return viewNames.get(viewId) ?? String(viewId);
  }

  /** One step of a view or overlay with all that has to go on whatever lies on top. */
  static updateView(view: GameView): void {
    Sound.update();
    GameHooks.beforeViewStep();
    try {
      view.update();
    } finally {
      // A view that fails in every step must still let the player out.
      GameHooks.afterViewStep();
      GameView.leaveOnRequest(view);
    }
  }

  static leaveOnRequest(view: GameView): void {
    if (view.isLeaving() && GameView.changeView(view.pendingViewId)) view.pendingViewId = NO_VIEW;
  }

  abstract update(): void;
  abstract onBackKey(): void;
  abstract paintGUI(batch: Batch): void;

  // What a view has no use for, it leaves out.

  pause(): void {}
  resume(): void {}
  /** Releases everything that the view owns. */
  deallocate(): void {}
  pointerDragged(_pointer: number, _x: number, _y: number): void {}
  pointerPressed(_pointer: number, _x: number, _y: number): void {}
  pointerReleased(_pointer: number, _x: number, _y: number): void {}
  /** The answer of a dialog: its id, the chosen button and what the dialog was given to hand back. */
  userSelection(_code: number, _choice: number, _params: unknown): void {}
  handleSwipe(_direction: number, _pointer: number): void {}
  keyPressed(_key: number, _player: number): void {}
  keyReleased(_key: number, _player: number): void {}
  paint(_batch: Batch, _unused: number): void {}

  toString(): string {
    return this.constructor.name;
  }

  _deallocateClass(): void {
    if (this.deallocating) return;
    this.deallocating = true;
    this.subViews.clear();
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

  addSubView(subView: GuiSubGameView): void {
    this.subViews.add(subView);
    subView.onOpened();
  }

  removeSubView(subView: GuiSubGameView): void {
    if (!this.subViews.contains(subView)) return;
    this.subViews.remove(subView);
    subView.onClosed();
  }

  setPendingViewId(id: number): void {
    this.pendingViewId = id;
  }

  isLeaving(): boolean {
    return this.pendingViewId !== NO_VIEW;
  }
}
