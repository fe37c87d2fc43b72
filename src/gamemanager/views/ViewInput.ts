import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PageInput } from "../../platform/page/PageInput.ts";
import { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";
import { GuiSubGameView } from "./GuiSubGameView.ts";

/** Keys that close whatever is open. */
const BACK_KEYS: readonly number[] = [GameKey.BACKSPACE, GameKey.BACK];
/** Keys that click on the focused element when they come up. */
const SELECT_KEYS: readonly number[] = [GameKey.ENTER, GameKey.DIGIT_5, 23, GameKey.L, GameKey.SHOOT];
/** Milliseconds in which a touch may still be the second half of a double tap. */
const DOUBLE_TAP = 500;

/** Keys that choose an element touch it as a finger would. */
interface Finger {
  pointerPressed(pointer: number, x: number, y: number): void;
  pointerReleased(pointer: number, x: number, y: number): void;
}

/** Says who hears of a key or a finger: the view itself, or the overlays that lie on it. */
export class ViewInput {
  /** For whom each held key went down: what it does there must not click on what comes next as well. */
  private readonly keyOwners = new Map<number, object>();
  /** Where each finger came down; null for one that means nothing. */
  private readonly touched = new Map<number, GameView | null>();
  private lastTouch = Number.NEGATIVE_INFINITY;
  private lastOwner: object | null = null;

  constructor(private readonly finger: Finger) {}

  isSteered(view: GameView): boolean {
    return view.isSteered && view.subViews.size === 0;
  }

  keyPressed(view: GameView, key: number, player: number): void {
    this.keyOwners.set(key, view.inputOwner);
    const actsOnPress = view.actsOnPress || view.subViews.size > 0;
    // The view comes last: a dialog that it opens on this key must not take the key for its own.
    ButtonSelector.keyPressed(key);
    // With nothing in focus it presses beside everything: that is enough for whatever goes on at a tap anywhere.
    if (key === GameKey.ENTER && actsOnPress && !ButtonSelector.screenOwnsFocus)
      this.finger.pointerPressed(0, ButtonSelector.focusPointer.x, ButtonSelector.focusPointer.y);
    view.keyPressed(key, player);
    if (BACK_KEYS.includes(key)) closeAll(view);
  }

  keyReleased(view: GameView, key: number, player: number): void {
    ButtonSelector.keyReleased(key);
    view.keyReleased(key, player);
    // In play the same key shoots.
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
    const subView = topSubView(view);
    const owner = subView ?? view.inputOwner;
    // In play thumbs hammer, but not on a question.
    if ((subView || !view.isPlayed) && this.isSecondTap(owner)) {
      this.touched.set(pointer, null);
      return;
    }
    this.lastOwner = owner;
    this.lastTouch = Clock.steady();
    this.touched.set(pointer, subView ?? view);
    if (subView) offer(view, "subViewPointerPressed", pointer, x, y);
    else view.pointerPressed(pointer, x, y);
  }

  /** Who taps twice means what lay there at first, and not what has come in its place. Keys and the mouse aim. */
  private isSecondTap(owner: object): boolean {
    const isFinger = ButtonSelector.pointerMode && !PageInput.isMouse;
    return isFinger && owner !== this.lastOwner && Clock.steady() - this.lastTouch < DOUBLE_TAP;
  }

  pointerReleased(view: GameView, pointer: number, x: number, y: number): void {
    const touched = this.touched.get(pointer);
    this.touched.delete(pointer);
    if (touched === null) return;
    if (touched) this.lastTouch = Clock.steady();
    if (view.subViews.size > 0) offer(view, "subViewPointerReleased", pointer, x, y);
    // What it meant may be gone by now, and it mustn't tap the view below.
    else if (!(touched instanceof GuiSubGameView)) view.pointerReleased(pointer, x, y);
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

/** Closes every overlay that closes on "back", or with none open asks the view. */
function closeAll(view: GameView) {
  if (view.subViews.size === 0) view.onBackKey();
  for (let left = view.subViews.size; left > 0; left--) topSubView(view)?.onBackKey();
}

/** The topmost overlay may take a press; one that opened or closed meanwhile is asked in its turn. */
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

/** Every overlay hears of it, the topmost first, or with none open the view. */
function tellAll(view: GameView, tell: (member: GameView) => void): void {
  if (view.subViews.size === 0) tell(view);
  for (let index = view.subViews.size - 1; index >= 0; index--) {
    if (index < view.subViews.size) tell(view.subViews.get(index));
  }
}
