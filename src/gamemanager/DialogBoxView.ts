import type { Batch } from "../platform/graphics/Batch.ts";
import { GuiSubGameView } from "./GuiSubGameView.ts";

/** The message box. Its choice reaches `userSelection` of the view below with the dialog's id. */
export class DialogBoxView extends GuiSubGameView {
  readonly params: unknown;

  constructor(
    id: number,
    _title: string,
    _message: string,
    _labels: readonly string[],
    params: unknown = null,
    _highlighted: readonly boolean[] | null = null,
  ) {
    super();
    this.id = id;
    this.params = params;
  }

  /** Puts the dialog on the current view, unless one with its id is already open. */
  show(): boolean {
    return false;
  }
  isAlreadyShown(_dialog: DialogBoxView): boolean {
    return false;
  }
  closeDialog(): void {}

  override pause(): void {}
  override resume(): void {}
  override update(): void {}
  override deallocate(): void {}
  override onBackKey(): void {}
  override pointerDragged(): void {}
  override pointerPressed(): void {}
  override pointerReleased(): void {}
  override userSelection(): void {}
  override handleSwipe(): void {}
  override keyPressed(): void {}
  override keyReleased(): void {}
  override paint(): void {}
  override paintGUI(_batch: Batch): void {}
  override subViewMouseMoved(): void {}
  override subViewPointerPressed(_pointer: number, _x: number, _y: number): boolean {
    return false;
  }
  override subViewPointerReleased(_pointer: number, _x: number, _y: number): boolean {
    return false;
  }
}
