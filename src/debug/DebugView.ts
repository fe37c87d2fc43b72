import type { Batch } from "../platform/graphics/Batch.ts";

/** One of the developers' tools. It receives events after the game, and draws only while it is active. */
export abstract class DebugView {
  isActive = false;

  activateDebug(): void {}
  deactivateDebug(): void {}

  /** Keys arrive with their own code, whatever they are bound to in the game. */
  keyPressed(_key: number): void {}
  keyReleased(_key: number): void {}
  handleSwipe(_direction: number): void {}
  pointerPressed(_pointer: number, _x: number, _y: number): void {}
  pointerDragged(_pointer: number, _x: number, _y: number): void {}
  pointerReleased(_pointer: number, _x: number, _y: number): void {}

  /** Runs after each step of the game. */
  update(): void {}
  /** Draws over the world, with the world's camera. */
  paint(_batch: Batch): void {}
  /** Draws over everything, in pixels of the screen. */
  paintGUI(_batch: Batch): void {}
}
