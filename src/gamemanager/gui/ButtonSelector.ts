import { attempt } from "../../platform/attempt.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { REPEAT_STEPS } from "../../platform/inputmapping/InputToGameMapper.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { BoundingBoxButton } from "./BoundingBoxButton.ts";
import { FocusFrame } from "./FocusFrame.ts";
import type { MapSelectable, Selectable } from "./Selectable.ts";

const OFF_SCREEN = -1000;
const NO_KEY = 0;
const DEGREES = 180 / Math.PI;

/** The elements and the focus of the view below a dialog. */
interface Snapshot {
  readonly owner: object;
  elements: readonly Selectable[];
  focused: Selectable | null;
}

/**
 * Moves the focus over the elements of the current view, with arrow keys or a pad. A view only registers what can be
 * chosen. The selector draws the frame around the focused element, and clicks its centre.
 */
export class ButtonSelector {
  /** True while a screen handles the keys itself. */
  static screenOwnsFocus = false;
  /** True if the last input was a finger or the mouse. The focus then rests and isn't shown. */
  static pointerMode = true;
  /** True in views that scroll sideways to their elements, so that the focus can also go to those beside the screen. */
  static reachesOffScreen = false;
  /** Where the Enter key clicks: the centre of the focused element. */
  static readonly focusPointer = { x: 0, y: 0 };

  /** Buttons of the current menu that lie over the others. */
  static readonly blackLayerList: MapSelectable[] = [];

  private static elements: Selectable[] = [];
  private static focused: Selectable | null = null;
  private static readonly snapshots: Snapshot[] = [];
  private static readonly frame = new FocusFrame();
  /** True if the last arrow key found no element in its direction. */
  private static isStuck = false;
  private static heldArrow = NO_KEY;
  private static heldSteps = 0;

  static addSelectable(element: Selectable): void {
    ButtonSelector.elements.push(element);
  }

  static addSelectableIfAbsent(element: Selectable, focus: boolean): void {
    if (!ButtonSelector.elements.includes(element)) ButtonSelector.elements.push(element);
    if (focus) ButtonSelector.setFocus(element);
  }

  /** Adds the boxes of a skeleton. If `focus` is true, the first one that can be reached gets the focus. */
  static addSelectables(skeleton: Skeleton, focus: boolean): void {
    ButtonSelector.addSelectablesExcept(skeleton, focus, []);
  }

  static addSelectablesExcept(skeleton: Skeleton, focus: boolean, names: readonly string[]): void {
    let isFocusFree = focus;
    for (const element of skeleton.boundingBoxButtons ?? []) {
      if (!(element instanceof BoundingBoxButton) || names.includes(String(element))) continue;
      const takesFocus = isFocusFree && ButtonSelector.isSelectable(element);
      ButtonSelector.addSelectableIfAbsent(element, takesFocus);
      if (takesFocus) isFocusFree = false;
    }
  }

  static addAllAndFocusFirst(elements: readonly Selectable[]): void {
    ButtonSelector.elements.push(...elements);
    ButtonSelector.setFocus(elements[0] ?? null);
  }

  /** Adds everything on the map of a menu that can be chosen. The last one on the screen gets the focus. */
  static addMapEntities(entities: Iterable<MapSelectable>): void {
    for (const entity of entities) {
      if (!entity.shouldRemove()) ButtonSelector.addSelectableIfAbsent(entity, false);
      if (ButtonSelector.isSelectable(entity)) ButtonSelector.setFocus(entity);
      if (entity.blackLayer) ButtonSelector.blackLayerList.push(entity);
    }
  }

  static removeSelectable(element: Selectable): void {
    const index = ButtonSelector.elements.indexOf(element);
    if (index !== -1) ButtonSelector.elements.splice(index, 1);
  }

  static removeByName(name: string): void {
    ButtonSelector.elements = ButtonSelector.elements.filter((element) => !isCalled(element, name));
  }

  static removeByNames(names: readonly string[]): void {
    for (const name of names) ButtonSelector.removeByName(name);
  }

  /** Forgets every element and the focus. */
  static clear(): void {
    ButtonSelector.elements.length = 0;
    ButtonSelector.focused = null;
    // The held key was meant for the old elements.
    ButtonSelector.heldArrow = NO_KEY;
  }

  /** Forgets all elements, also those below open dialogs, because the dialogs close with their view. */
  static reset(): void {
    ButtonSelector.clear();
    ButtonSelector.snapshots.length = 0;
    ButtonSelector.blackLayerList.length = 0;
    ButtonSelector.screenOwnsFocus = false;
    ButtonSelector.reachesOffScreen = false;
  }

  static setFocus(element: Selectable | null): void {
    ButtonSelector.clearFocus();
    if (!element) return;
    ButtonSelector.focused = element;
    ButtonSelector.frame.moveOn();
    element.setSelected?.(true);
    element.setScale?.(1);
    ButtonSelector.setFocusPointer(element.getCenterX(), element.getCenterY());
  }

  /** Moves the focus to an element that a finger has chosen, so that the arrow keys go on from there. */
  static follow(element: Selectable): void {
    if (ButtonSelector.elements.includes(element)) ButtonSelector.setFocus(element);
  }

  static clearFocus(): void {
    ButtonSelector.focused?.setSelected?.(false);
    ButtonSelector.focused = null;
  }

  static getFocused(): Selectable | null {
    return ButtonSelector.screenOwnsFocus ? null : ButtonSelector.focused;
  }

  static findByName(name: string): Selectable | null {
    return ButtonSelector.elements.find((element) => isCalled(element, name)) ?? null;
  }

  /** True if the element can have the focus where it is now. */
  static isSelectable(element: Selectable): boolean {
    if (element.isDisabled()) return false;
    const x = element.getCenterX();
    const y = element.getCenterY();
    return y > -10 && y < 730 && (ButtonSelector.reachesOffScreen || (x > -10 && x < 1290));
  }

  /**
   * True if the element lies in the direction of the arrow key. The sectors overlap, so that diagonal rows work, too.
   */
  static isInDirection(candidate: Selectable, from: Selectable | null, key: number): boolean {
    if (candidate === from) return false;
    const dx = candidate.getCenterX() - (from ? from.getCenterX() : SCREEN_CENTER_X);
    const dy = candidate.getCenterY() - (from ? from.getCenterY() : SCREEN_CENTER_Y);
    const angle = (360 - Math.atan2(dy, dx) * DEGREES) % 360;
    if (key === GameKey.UP) return angle >= 30 && angle < 120;
    if (key === GameKey.DOWN) return angle >= 210 && angle < 330;
    if (key === GameKey.LEFT) return angle >= 135 && angle < 225;
    return key === GameKey.RIGHT && (angle < 45 || angle > 315);
  }

  /** Moves the focus to the nearest element in the key's direction. */
  static moveFocus(key: number): void {
    if (ButtonSelector.elements.length === 0) return;
    const from = ButtonSelector.focused;
    const isThere = (element: Selectable) =>
      ButtonSelector.isInDirection(element, from, key) && (element.isOpenTo?.(key, from) ?? true);
    const next = ButtonSelector.findNearest(isThere);
    ButtonSelector.isStuck = next === null;
    ButtonSelector.setFocus(next ?? from);
  }

  /** Moves the focus to this element if the last arrow key found none. For views that know where to go then. */
  static leadOn(element: Selectable | null): void {
    if (ButtonSelector.isStuck && element) ButtonSelector.follow(element);
  }

  /** Moves the focus away from an element that can't be chosen any more. */
  static leaveDisabled(): void {
    if (ButtonSelector.focused?.isDisabled()) ButtonSelector.focusNearTo(ButtonSelector.focused);
  }

  /**
   * Moves the focus to this element. If it can't be chosen any more, its stand-in gets the focus, or else the nearest
   * element.
   */
  static focusNearTo(element: Selectable): void {
    ButtonSelector.setFocus(element);
    if (ButtonSelector.isSelectable(element)) return;
    const { standIn } = element;
    const next =
      standIn && ButtonSelector.isSelectable(standIn) ? standIn : ButtonSelector.findNearest(() => true);
    if (next) ButtonSelector.setFocus(next);
  }

  private static findNearest(isWanted: (element: Selectable) => boolean): Selectable | null {
    const from = ButtonSelector.focused;
    const x = from ? from.getCenterX() : SCREEN_CENTER_X;
    const y = from ? from.getCenterY() : SCREEN_CENTER_Y;
    let nearest: Selectable | null = null;
    let shortest = Number.MAX_VALUE;
    for (const element of ButtonSelector.elements) {
      if (!isWanted(element) || !ButtonSelector.isSelectable(element)) continue;
      const distance = Math.hypot(element.getCenterX() - x, element.getCenterY() - y);
      if (distance >= shortest) continue;
      nearest = element;
      shortest = distance;
    }
    return nearest;
  }

  static keyPressed(key: number): void {
    if (isArrow(key)) {
      ButtonSelector.heldArrow = key;
      ButtonSelector.heldSteps = 0;
    }
    if (!ButtonSelector.focused) {
      ButtonSelector.setFocusPointer(OFF_SCREEN, OFF_SCREEN);
    } else if (key === GameKey.ENTER && !ButtonSelector.isSuspended()) {
      ButtonSelector.frame.isPressed = true;
      attempt("ButtonSelector->press", () => ButtonSelector.focused?.press?.());
    }
  }

  static keyReleased(key: number): void {
    if (key === GameKey.ENTER) ButtonSelector.frame.isPressed = false;
    const wasRepeated = key === ButtonSelector.heldArrow && ButtonSelector.heldSteps >= REPEAT_STEPS;
    if (key === ButtonSelector.heldArrow) ButtonSelector.heldArrow = NO_KEY;
    if (ButtonSelector.isSuspended()) return;
    if (isArrow(key) && !wasRepeated) ButtonSelector.moveFocus(key);
    // The mouse may have taken the focus away. If there is nothing in the arrow's direction, begin with the nearest
    // element.
    if (isArrow(key) && !ButtonSelector.focused)
      ButtonSelector.setFocus(ButtonSelector.findNearest(() => true));
    if (key === GameKey.ENTER) attempt("ButtonSelector->click", () => ButtonSelector.focused?.click?.());
  }

  static onMouseMoved(): void {
    if (!ButtonSelector.isSuspended()) ButtonSelector.clearFocus();
  }

  /** Runs once in each step, so that the pointer follows elements that move. */
  static update(): void {
    if (ButtonSelector.isSuspended()) return;
    ButtonSelector.repeatMove();
    const { focused } = ButtonSelector;
    if (!focused) return;
    ButtonSelector.setFocusPointer(focused.getCenterX(), focused.getCenterY());
    ButtonSelector.frame.update();
  }

  private static repeatMove(): void {
    const { heldArrow } = ButtonSelector;
    if (heldArrow !== NO_KEY && ++ButtonSelector.heldSteps % REPEAT_STEPS === 0)
      ButtonSelector.moveFocus(heldArrow);
  }

  static paint(batch: Batch): void {
    const { focused } = ButtonSelector;
    if (focused && !focused.paintsFrame) ButtonSelector.paintFrame(batch, focused);
  }

  /** Elements that draw their frame themselves call this. */
  static paintFrame(batch: Batch, element: Selectable): void {
    if (element !== ButtonSelector.focused || ButtonSelector.isSuspended()) return;
    if (ButtonSelector.isSelectable(element)) ButtonSelector.frame.paint(batch, element);
  }

  /** Puts the elements and the focus aside for a dialog, which starts with none. */
  static saveState(owner: object): void {
    const { elements, focused, snapshots } = ButtonSelector;
    snapshots.push({ owner, elements: elements.slice(), focused });
    ButtonSelector.clearFocus();
    ButtonSelector.clear();
  }

  /** Restores what the owner has put aside, even if another dialog has opened above it since. */
  static restoreState(owner: object): void {
    const { snapshots } = ButtonSelector;
    const index = snapshots.findIndex((snapshot) => snapshot.owner === owner);
    const [snapshot] = index === -1 ? [] : snapshots.splice(index, 1);
    if (!snapshot) return;
    const above = snapshots[index];
    if (above) {
      above.elements = snapshot.elements;
      above.focused = snapshot.focused;
      return;
    }
    ButtonSelector.clear();
    ButtonSelector.elements = snapshot.elements.slice();
    ButtonSelector.setFocus(snapshot.focused);
  }

  private static isSuspended(): boolean {
    return ButtonSelector.screenOwnsFocus || ButtonSelector.pointerMode;
  }

  private static setFocusPointer(x: number, y: number) {
    ButtonSelector.focusPointer.x = Math.trunc(x);
    ButtonSelector.focusPointer.y = Math.trunc(y);
  }

  /** Screens that own a selector call this, because their elements go with them. */
  _deallocateClass(): void {
    ButtonSelector.clear();
  }
}

export const isArrow = (key: number) => key >= GameKey.UP && key <= GameKey.RIGHT;

function isCalled(element: Selectable, name: string): boolean {
  return element.name === name || String(element) === name;
}

registerStatics({ name: "ButtonSelector", phase: "start", place: 3, _initStatic: ButtonSelector.reset });
