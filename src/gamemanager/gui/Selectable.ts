/** Something that the arrow keys can reach and the Enter key can choose. */
export interface Selectable {
  /** The element can be found by this name, or by its text. */
  readonly name?: string;
  /** True if the element draws its frame itself, so that the frame doesn't cover things that lie above the element. */
  readonly paintsFrame?: boolean;
  toString(): string;
  setSelected?(selected: boolean): void;
  /** Centre on the screen, in whole pixels. */
  getCenterX(): number;
  getCenterY(): number;
  getSelectableWidth(): number;
  getSelectableHeight(): number;
  /** True if the arrow keys skip the element. */
  isDisabled(): boolean;
  /** True if this arrow key may move the focus here from another element. Without this method, every arrow key may. */
  isOpenTo?(key: number, from: Selectable | null): boolean;
  /** Gets the focus when this element vanishes under it. Without one, the nearest element does. */
  readonly standIn?: Selectable | null;
  /** What the Enter key does when it goes down and when it comes up. Views also get a click at the element's centre. */
  press?(): void;
  click?(): void;
  setScale?(scale: number): void;
}

/** An element on the map of a menu. */
export interface MapSelectable extends Selectable {
  /** True if the element lies over the others, and the back key closes it first. */
  readonly blackLayer: boolean;
  /** True if the player chose this one last among others of its kind. The focus begins there when its layer opens. */
  readonly isChosen: boolean;
  /** True if the player has won it for good, or null if it can't be won. */
  readonly isWon: boolean | null;
  shouldRemove(): boolean;
}
