import { NOWHERE } from "../../platform/GameApp.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { ButtonSelector, isArrow } from "../gui/ButtonSelector.ts";
import { isSwipe } from "../gui/Tap.ts";
import type { GameView } from "./GameView.ts";
import { GuiSubGameView } from "./GuiSubGameView.ts";
import { KeyGuard } from "./KeyGuard.ts";
import { TapGuard } from "./TapGuard.ts";

/** Keys that close whatever is open. */
const BACK_KEYS: readonly number[] = [GameKey.BACKSPACE, GameKey.BACK];
/** Keys that click on the focused element when they come up. */
const SELECT_KEYS: readonly number[] = [GameKey.ENTER, GameKey.DIGIT_5, 23, GameKey.L, GameKey.SHOOT];

/** Keys that choose an element call this, to touch it as a finger would. */
interface Finger {
  pointerPressed(pointer: number, x: number, y: number): void;
  pointerReleased(pointer: number, x: number, y: number): void;
}

/** A finger or mouse button that is down. */
interface Touch {
  /** Where it came down. */
  readonly x: number;
  readonly y: number;
  /** True if it came down too soon to be meant. It may still become a swipe. */
  readonly isAccident: boolean;
  /** The view that it has pressed. An accidental touch presses none until it becomes a swipe. */
  view: GameView | null;
}

/** Decides what gets a key or a finger: the view itself, or its overlays. */
export class ViewInput {
  /**
   * What had the input when each held key went down. If something else has opened since, the release mustn't click
   * there. Null for a key that came down too soon to be meant.
   */
  private readonly keyOwners = new Map<number, object | null>();
  private readonly touches = new Map<number, Touch>();
  private readonly taps = new TapGuard();
  private readonly keys = new KeyGuard();

  constructor(private readonly finger: Finger) {}

  /** Runs once per update step. */
  update(view: GameView): void {
    const top = getTop(view);
    this.taps.watch(view, top);
    this.keys.watch(top);
  }

  isSteered(view: GameView): boolean {
    return view.isSteered && view.subViews.size === 0;
  }

  keyPressed(view: GameView, key: number, player: number): void {
    if (isArrow(key)) this.keys.moveFocus();
    const isMeant = !SELECT_KEYS.includes(key) || this.keys.accepts(topSubView(view) ?? view, getTop(view));
    this.keyOwners.set(key, isMeant ? view.inputOwner : null);
    if (isMeant) this.useFocus(view, key);
    // Tell the view last, because a dialog that it opens on this key must not take the key for its own. The view hears of
    // every key, because some panels wait until the player no longer shoots.
    view.keyPressed(key, player);
    if (BACK_KEYS.includes(key)) closeAll(view);
  }

  /** Lets a key move the focus, or press what has it. */
  private useFocus(view: GameView, key: number): void {
    const actsOnPress = view.actsOnPress || view.subViews.size > 0;
    ButtonSelector.keyPressed(key);
    // Without a focus, this presses a point beside everything. Views that go on at a tap anywhere need no more.
    if (key === GameKey.ENTER && actsOnPress && !ButtonSelector.screenOwnsFocus)
      this.finger.pointerPressed(0, ButtonSelector.focusPointer.x, ButtonSelector.focusPointer.y);
  }

  keyReleased(view: GameView, key: number, player: number): void {
    const owner = this.keyOwners.get(key);
    this.keyOwners.delete(key);
    if (owner !== null) ButtonSelector.keyReleased(key);
    view.keyReleased(key, player);
    // While the player steers, this key shoots.
    const clicks = key === GameKey.SHOOT ? !this.isSteered(view) : SELECT_KEYS.includes(key);
    if (clicks && view.inputOwner === owner)
      this.finger.pointerReleased(0, ButtonSelector.focusPointer.x, ButtonSelector.focusPointer.y);
  }

  onBackKey(view: GameView): void {
    (topSubView(view) ?? view).onBackKey();
  }

  pointerPressed(view: GameView, pointer: number, x: number, y: number): void {
    const isAccident = !this.taps.accepts(topSubView(view) ?? view, getTop(view), x, y);
    const touch = { x, y, isAccident, view: null };
    this.touches.set(pointer, touch);
    if (!isAccident) press(view, pointer, touch);
  }

  pointerDragged(view: GameView, pointer: number, x: number, y: number): void {
    const touch = this.touches.get(pointer);
    // Only taps are accidents. A finger that moves on may push a list, but mustn't press what acts at once.
    if (touch && !touch.view && !view.actsOnPress && isSwipe(touch, x, y)) press(view, pointer, touch);
    tellAll(view, (member) => member.pointerDragged(pointer, x, y));
  }

  pointerReleased(view: GameView, pointer: number, x: number, y: number): void {
    const touch = this.touches.get(pointer);
    this.touches.delete(pointer);
    if (touch && !touch.view) return;
    if (touch) this.taps.release(touch.x, touch.y, x, y);
    // Even if it has become a swipe, the second press of a double tap clicks nothing.
    if (touch?.isAccident) release(view, pointer, touch.view, NOWHERE, NOWHERE);
    else release(view, pointer, touch?.view ?? null, x, y);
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

/** Returns the page, panel or dialog that gets the input. */
const getTop = (view: GameView): object => topSubView(view) ?? view.inputOwner;

function press(view: GameView, pointer: number, touch: Touch) {
  const subView = topSubView(view);
  touch.view = subView ?? view;
  if (subView) offer(view, "subViewPointerPressed", pointer, touch.x, touch.y);
  else view.pointerPressed(pointer, touch.x, touch.y);
}

/** `pressed` is the view in which the finger came down, or null for a key. */
function release(view: GameView, pointer: number, pressed: GameView | null, x: number, y: number) {
  if (view.subViews.size > 0) {
    // If a question has opened above the finger, the view below lets go of what the finger held, but clicks nothing.
    if (pressed === view) view.pointerReleased(pointer, NOWHERE, NOWHERE);
    offer(view, "subViewPointerReleased", pointer, x, y);
  } else if (!(pressed instanceof GuiSubGameView)) {
    // A finger that touched an overlay which is gone by now mustn't tap the view below.
    view.pointerReleased(pointer, x, y);
  }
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
