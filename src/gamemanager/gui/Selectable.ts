/** Something that the arrow keys can reach and the Enter key can choose. */
export interface Selectable {
  /** For finding the element again by name. */
  toString(): string;
  setSelected(selected: boolean): void;
  /** Centre on the screen, in whole pixels. */
  getCenterX(): number;
  getCenterY(): number;
  getSelectableWidth(): number;
  getSelectableHeight(): number;
  /** The arrow keys pass over it. */
  isDisabled(): boolean;
  /** What Enter does when it goes down and when it comes up. */
  press(): void;
  click(): void;
  setScale(scale: number): void;
}
