/** Something that the arrow keys can reach and the Enter key can choose. */
export interface Selectable {
  /** It is found again by this, or by its text. */
  readonly name?: string;
  /** Its frame lies below whatever lies above the element, and covers none of it. */
  readonly paintsFrame?: boolean;
  toString(): string;
  setSelected?(selected: boolean): void;
  /** Centre on the screen, in whole pixels. */
  getCenterX(): number;
  getCenterY(): number;
  getSelectableWidth(): number;
  getSelectableHeight(): number;
  /** The arrow keys pass over it. */
  isDisabled(): boolean;
  /** Whether an arrow key that points at it from there may come to it; where it isn't asked, each may. */
  isOpenTo?(key: number, from: Selectable | null): boolean;
  /** Takes the focus when this one goes away under it; where there is none, the nearest does. */
  readonly standIn?: Selectable | null;
  /** What Enter does when it goes down and when it comes up. Views also hear of it as a click at the centre. */
  press?(): void;
  click?(): void;
  setScale?(scale: number): void;
}

/** An element that stands on the map of a menu. */
export interface MapSelectable extends Selectable {
  /** Lies over the others, and the back key closes it first. */
  readonly blackLayer: boolean;
  /** What the player chose last among its like: there the keys begin when its layer opens. */
  readonly isChosen: boolean;
  /** Whether the player has won it for good; nothing for what can't be won. */
  readonly isWon: boolean | null;
  shouldRemove(): boolean;
}
