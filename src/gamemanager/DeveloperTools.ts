import type { Batch } from "../platform/graphics/Batch.ts";

/** The developers' displays and keys. They receive every event after the game has. Players never load them. */
export interface DeveloperTools {
  /** True while the tools' panel lies over the game and receives all presses. */
  readonly coversGame: boolean;
  /** Keys arrive with their own code, whatever they are bound to. */
  keyPressed(key: number): void;
  keyReleased(key: number): void;
  pointerPressed(pointer: number, x: number, y: number): void;
  pointerDragged(pointer: number, x: number, y: number): void;
  pointerReleased(pointer: number, x: number, y: number): void;
  handleSwipe(direction: number): void;
  updateTools(): void;
  paintTools(batch: Batch): void;
  paintGUI(batch: Batch): void;
  /** Shows a value, or a line of text, in the list beside the game until the next frame. */
  addGameplayAttribute(name: string, value: unknown): void;
  addGameplayNote(text: string): void;
  showToast(message: string, milliseconds: number): void;
}
