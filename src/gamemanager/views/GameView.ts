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

/**
 * A full-screen state of the game, such as a menu or a race. Only one is current at a time. Overlays lie on it as
 * sub-views.
 */
export abstract class GameView {
  /** Opens another view. Returns false while that view's code is still loading. */
  static changeView: (id: number) => boolean = () => true;

  id = 0;
  /** Open overlays, lowest first. */
  subViews = new ArrayList<GuiSubGameView>();
  pendingViewId = NO_VIEW;
  deallocating = false;
  /** Where the player goes if the view's files fail to load, or null for the view that he came from. */
  retreatViewId: number | null = null;
  /** True if the view shows by itself how much of its files has loaded. */
  hasOwnMeter = false;
  /** True for a race or a flight. When the page is hidden, it pauses by itself, and its sounds only fall silent. */
  isPlayed = false;
  /** True if the view acts when a finger comes down. The Enter key then has to press the focused element as well. */
  actsOnPress = false;

  /** What gets keys and fingers now: the view, or an overlay screen that lies over it. */
  get inputOwner(): object {
    return this;
  }

  /** True while keys and sticks steer the game. Otherwise they move the focus. */
  get isSteered(): boolean {
    return false;
  }

  /** True if players tap fast and often there, as in a race or on an arrow, so that each tap counts. */
  isHammeredAt(_x: number, _y: number): boolean {
    return false;
  }

  /** True if a tap there only leads back to the last page. */
  isWayBackAt(_x: number, _y: number): boolean {
    return false;
  }

  /** With a name, the view tells the host page that it opens. */
  constructor(name?: string) {
    if (name === undefined) return;
    const parameters = new DictionaryKeyValue<string, unknown>();
    parameters.put("ViewName", name);
    AnalyticsLogger.logEvent("GameView", parameters);
  }

  /** Returns the name that the host page's statistics use for a view. */
  static getViewName(viewId: number): string {
    return viewNames.get(viewId) ?? String(viewId);
  }

  /** Runs one step of a view or overlay, and of everything that has to go on whatever lies on top. */
  static updateView(view: GameView): void {
    Sound.update();
    GameHooks.beforeViewStep();
    try {
      view.update();
    } finally {
      // Even a view that fails in every step must let the player out.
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

  // Views override what they need of the following.

  pause(): void {}
  resume(): void {}
  /** Releases everything that the view owns. */
  deallocate(): void {}
  pointerDragged(_pointer: number, _x: number, _y: number): void {}
  pointerPressed(_pointer: number, _x: number, _y: number): void {}
  pointerReleased(_pointer: number, _x: number, _y: number): void {}
  /** Gets the answer of a dialog: its id, the chosen button, and the parameters that the dialog was opened with. */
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

  /** Called when the mouse has moved with no button down. Its place is in pixels of the drawing surface. */
  mouseMoved(_x: number, _y: number): void {}
  /** Called when an overlay screen of this view has closed. */
  resumeFromScreen(): void {}
  /** Asks for an overlay screen, or with null for none. The next update opens it. */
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
