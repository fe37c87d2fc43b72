import type { Batch } from "../platform/graphics/Batch.ts";
import type { Selectable } from "./Selectable.ts";

/** Walks the focus over the elements of whichever view is current. Views only register what can be chosen. */
export class ButtonSelector {
  /** A screen handles the keys itself. */
  static screenOwnsFocus = false;
  /** The last input was a finger or the mouse: the focus rests and is not shown. */
  static pointerMode = true;

  static addSelectable(_element: Selectable): void {}
  static addSelectableIfAbsent(_element: Selectable, _focus: boolean): void {}
  static addSelectables(_container: SelectableContainer, _focus: boolean): void {}
  static addSelectablesExcept(
    _container: SelectableContainer,
    _focus: boolean,
    _names: readonly string[],
  ): void {}
  static addAllAndFocusFirst(_elements: readonly Selectable[]): void {}
  static removeSelectable(_element: Selectable): void {}
  static removeByName(_name: string): void {}
  static removeByNames(_names: readonly string[]): void {}
  /** Forgets every element and the focus. */
  static clear(): void {}
  static setFocus(_element: Selectable | null): void {}
  static select(_element: Selectable | null): void {}
  static clearFocus(): void {}
  static getFocused(): Selectable | null {
    return null;
  }
  static findByName(_name: string): Selectable | null {
    return null;
  }
  static isSelectable(_element: Selectable): boolean {
    return false;
  }
  static isInDirection(_candidate: Selectable, _from: Selectable | null, _key: number): boolean {
    return false;
  }
  static moveFocus(_key: number): void {}
  static keyPressed(_key: number): void {}
  static keyReleased(_key: number): void {}
  static onMouseMoved(): void {}
  static update(): void {}
  static paint(_batch: Batch): void {}
  static saveState(): void {}
  static restoreState(): void {}

  _deallocateClass(): void {}
}

/** A skeleton offers one focusable element for each of its bounding boxes. */
export interface SelectableContainer {
  readonly boundingBoxButtons: readonly Selectable[];
}
