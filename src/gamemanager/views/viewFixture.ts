/*
 * Turns the calls that a view receives into lines of text in one log, so that their order and
 * arguments can be compared as plain strings. Painting leaves no line.
 */
import { GameView } from "./GameView.ts";

/** A view that only records what reaches it. */
export class PlainView extends GameView {
  readonly log: string[] = [];

  constructor(id: number) {
    super();
    this.id = id;
  }

  /**
   * Joins the words with single spaces: a press at 3, 4 becomes "pressed 3 4", without the
   * pointer's number.
   */
  private note(...words: unknown[]): void {
    this.log.push(words.join(" "));
  }

  override update(): void {
    this.note("update");
  }
  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.note("pressed", x, y);
  }
  override pointerReleased(_pointer: number, x: number, y: number): void {
    this.note("released", x, y);
  }
  override userSelection(code: number, choice: number, params: unknown): void {
    this.note("selection", code, choice, params);
  }
  override onBackKey(): void {
    this.note("back");
  }
  override deallocate(): void {
    this.note("deallocate");
  }
  override paintGUI(): void {}
}
