import { NOWHERE } from "../../platform/GameApp.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PageInput } from "../../platform/page/PageInput.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import { Novelty } from "../gui/Novelty.ts";
import type { GameView } from "./GameView.ts";
import { GuiSubGameView } from "./GuiSubGameView.ts";

/** Keys that close whatever is open. */
const BACK_KEYS: readonly number[] = [GameKey.BACKSPACE, GameKey.BACK];
/** Keys that click on the focused element when they come up. */
const SELECT_KEYS: readonly number[] = [GameKey.ENTER, GameKey.DIGIT_5, 23, GameKey.L, GameKey.SHOOT];
/** Milliseconds after a tap in which it can open a page. A page that appears later surprises the player. */
const ANSWER = 1000;
/** The width of a thumb in pixels of the screen. Two taps that are further apart don't mean the same thing. */
const THUMB = 100;
/** Two presses that follow each other within this many milliseconds are one accidental double tap. */
const DOUBLE_TAP = 300;

/** Keys that choose an element call this, to touch it as a finger would. */
interface Finger {
  pointerPressed(pointer: number, x: number, y: number): void;
  pointerReleased(pointer: number, x: number, y: number): void;
}

/** Decides what gets a key or a finger: the view itself, or its overlays. */
export class ViewInput {
  /**
   * What had the input when each held key went down. If something else has opened since, the release mustn't click
   * there.
   */
  private readonly keyOwners = new Map<number, object>();
  /** The view in which each finger came down, or null if the finger is ignored. */
  private readonly touched = new Map<number, GameView | null>();
  /** The current page with the panels and dialogs over it, the topmost last. */
  private readonly pile: object[] = [];
  private readonly top = new Novelty();
  private view: GameView | null = null;
  /** The page that has run the last step. */
  private seen: GameView | null = null;
  /** When and where a finger or the mouse was pressed or released last. */
  private lastTouch = Number.NEGATIVE_INFINITY;
  private lastX = 0;
  private lastY = 0;
  private lastPress = Number.NEGATIVE_INFINITY;

  constructor(private readonly finger: Finger) {}

  /** Runs once per update step. */
  update(view: GameView): void {
    this.seen = view;
    this.noteTop(view);
  }

  /** Notes which page, panel or dialog is on top. */
  private noteTop(view: GameView): void {
    if (view !== this.view) this.pile.length = 0;
    this.view = view;
    const top = topSubView(view) ?? view.inputOwner;
    const place = this.pile.indexOf(top);
    if (place < 0) {
      this.pile.push(top);
      this.top.watch(top);
    } else if (place < this.pile.length - 1) {
      // The player knows what was below a panel that has closed, so it answers once the tap can't be a double one.
      this.pile.length = place + 1;
      this.top.watch(top, this.lastTouch);
    }
  }

  isSteered(view: GameView): boolean {
    return view.isSteered && view.subViews.size === 0;
  }

  keyPressed(view: GameView, key: number, player: number): void {
    this.keyOwners.set(key, view.inputOwner);
    const actsOnPress = view.actsOnPress || view.subViews.size > 0;
    // Tell the view last, because a dialog that it opens on this key must not take the key for its own.
    ButtonSelector.keyPressed(key);
    // Without a focus, this presses a point beside everything. Views that go on at a tap anywhere need no more.
    if (key === GameKey.ENTER && actsOnPress && !ButtonSelector.screenOwnsFocus)
      this.finger.pointerPressed(0, ButtonSelector.focusPointer.x, ButtonSelector.focusPointer.y);
    view.keyPressed(key, player);
    if (BACK_KEYS.includes(key)) closeAll(view);
  }

  keyReleased(view: GameView, key: number, player: number): void {
    ButtonSelector.keyReleased(key);
    view.keyReleased(key, player);
    // While the player steers, this key shoots.
    const clicks = key === GameKey.SHOOT ? !this.isSteered(view) : SELECT_KEYS.includes(key);
    const owner = this.keyOwners.get(key);
    this.keyOwners.delete(key);
    if (clicks && view.inputOwner === owner)
      this.finger.pointerReleased(0, ButtonSelector.focusPointer.x, ButtonSelector.focusPointer.y);
  }

  onBackKey(view: GameView): void {
    (topSubView(view) ?? view).onBackKey();
  }

  pointerPressed(view: GameView, pointer: number, x: number, y: number): void {
    if (this.isTooSoon(view, x, y)) {
      this.touched.set(pointer, null);
      return;
    }
    const subView = topSubView(view);
    this.noteTouch(x, y);
    this.lastPress = this.lastTouch;
    this.touched.set(pointer, subView ?? view);
    if (subView) offer(view, "subViewPointerPressed", pointer, x, y);
    else view.pointerPressed(pointer, x, y);
  }

  private noteTouch(x: number, y: number): void {
    this.lastTouch = Clock.steady();
    this.lastX = x;
    this.lastY = y;
  }

  /**
   * True if the player can't have seen yet what he presses, because a page, dialog, panel or price has only just
   * appeared there. Keys show what they choose, so they always count.
   */
  private isTooSoon(view: GameView, x: number, y: number): boolean {
    if (!ButtonSelector.pointerMode) return false;
    const subView = topSubView(view);
    if (!subView && view.isHammered) return false;
    const owner = subView ?? view;
    this.noteTop(view);
    const isMeant = owner.isWayBackAt(x, y) ? this.isGoingBack(view, x, y) : this.isAimed(view, x, y);
    if (this.top.isNew && !isMeant) return true;
    // A second press at the same place still means the old price.
    return !this.isElsewhere(x, y) && owner.isPriceNewAt(x, y);
  }

  /**
   * True if the player goes back several pages in a row, which costs nothing. He knows where the arrow is. An accidental
   * double tap or double click leads back only one page.
   */
  private isGoingBack(view: GameView, x: number, y: number): boolean {
    // Until a page has run its first step, the player still sees the last one.
    const isSeen = view === this.seen;
    return (isSeen && Clock.steady() - this.lastPress >= DOUBLE_TAP) || this.isElsewhere(x, y);
  }

  private isElsewhere(x: number, y: number): boolean {
    return Math.hypot(x - this.lastX, y - this.lastY) > THUMB;
  }

  /**
   * True if a press is surely meant for what is there now. The mouse always aims. A finger does if its last tap has
   * opened the page and it now presses another place, unless it still steers.
   */
  private isAimed(view: GameView, x: number, y: number): boolean {
    if (PageInput.isMouse) return true;
    const isExpected = !view.isPlayed && this.top.since - this.lastTouch < ANSWER;
    return isExpected && this.isElsewhere(x, y);
  }

  pointerReleased(view: GameView, pointer: number, x: number, y: number): void {
    const touched = this.touched.get(pointer);
    this.touched.delete(pointer);
    if (touched === null) return;
    this.noteTouch(x, y);
    if (view.subViews.size > 0) {
      // If a question has opened above the finger, the view below lets go of what the finger held, but clicks nothing.
      if (touched === view) view.pointerReleased(pointer, NOWHERE, NOWHERE);
      offer(view, "subViewPointerReleased", pointer, x, y);
    } else if (!(touched instanceof GuiSubGameView)) {
      // A finger that touched an overlay which is gone by now mustn't tap the view below.
      view.pointerReleased(pointer, x, y);
    }
  }

  pointerDragged(view: GameView, pointer: number, x: number, y: number): void {
    tellAll(view, (member) => member.pointerDragged(pointer, x, y));
  }

  mouseMoved(view: GameView, x: number, y: number): void {
    const subView = topSubView(view);
    if (subView) subView.subViewMouseMoved(x, y);
    else view.mouseMoved(x, y);
  }

  handleSwipe(view: GameView, direction: number, pointer: number): void {
    tellAll(view, (member) => member.handleSwipe(direction, pointer));
  }
}

function topSubView(view: GameView): GuiSubGameView | null {
  const { subViews } = view;
  return subViews.size > 0 ? subViews.get(subViews.size - 1) : null;
}

/** Closes every overlay that closes on "back". If none is open, the view gets the key. */
function closeAll(view: GameView) {
  if (view.subViews.size === 0) view.onBackKey();
  for (let left = view.subViews.size; left > 0; left--) topSubView(view)?.onBackKey();
}

/** Offers a press to the overlays, the topmost first, until one takes it. Overlays may open and close during this. */
function offer(
  view: GameView,
  event: `subViewPointer${"Pressed" | "Released"}`,
  pointer: number,
  x: number,
  y: number,
) {
  for (let left = view.subViews.size; left > 0; left--) {
    const subView = topSubView(view);
    if (!subView || subView[event](pointer, x, y)) return;
  }
}

/** Tells every overlay, the topmost first. If none is open, tells the view. */
function tellAll(view: GameView, tell: (member: GameView) => void): void {
  if (view.subViews.size === 0) tell(view);
  for (let index = view.subViews.size - 1; index >= 0; index--) {
    if (index < view.subViews.size) tell(view.subViews.get(index));
  }
}
