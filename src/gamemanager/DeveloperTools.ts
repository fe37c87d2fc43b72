import type { Batch } from "../platform/graphics/Batch.ts";

/** The developers' displays and keys, which see everything after the game has had it. Players never load them. */
export interface DeveloperTools {
  /** Their options panel lies over the game and takes the pointer. */
  readonly coversGame: boolean;
  keyPressed(key: number, player: number): void;
  keyReleased(key: number, player: number): void;
  pointerPressed(pointer: number, x: number, y: number): void;
  pointerDragged(pointer: number, x: number, y: number): void;
  pointerReleased(pointer: number, x: number, y: number): void;
  handleSwipe(direction: number, pointer: number): void;
  userSelection(code: number, choice: number): void;
  update(): void;
  paint(batch: Batch): void;
  paintGUI(batch: Batch): void;
  /** A value, or a line of text, for the list beside the game; it stands there until the next picture. */
  addGameplayAttribute(name: string, value: number): void;
  addGameplayNote(text: string): void;
  showToast(message: string, milliseconds: number): void;
}
