import type { Batch } from "../platform/graphics/Batch.ts";

/** The developers' displays and keys, which see everything after the game has had it. Players never load them. */
export interface DeveloperTools {
  /** Their options panel lies over the game and takes the pointer. */
  readonly coversGame: boolean;
  /** Keys come under their own number, whatever they are bound to. */
  keyPressed(key: number): void;
  keyReleased(key: number): void;
  pointerPressed(pointer: number, x: number, y: number): void;
  pointerDragged(pointer: number, x: number, y: number): void;
  pointerReleased(pointer: number, x: number, y: number): void;
  handleSwipe(direction: number): void;
  updateTools(): void;
  paintTools(batch: Batch): void;
  paintGUI(batch: Batch): void;
  /** A value, or a line of text, for the list beside the game; it stands there until the next picture. */
  addGameplayAttribute(name: string, value: unknown): void;
  addGameplayNote(text: string): void;
  showToast(message: string, milliseconds: number): void;
}
