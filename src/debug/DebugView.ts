import type { Batch } from "../platform/graphics/Batch.ts";

/** One of the developers' tools. It hears of things, after the game has, and draws only while it is active. */
export abstract class DebugView {
  isActive = false;

  activateDebug(): void {}
  deactivateDebug(): void {}

  /** Keys come under their own number, whatever they are bound to in the game. */
  keyPressed(_key: number): void {}
  keyReleased(_key: number): void {}
  handleSwipe(_direction: number): void {}
  pointerPressed(_pointer: number, _x: number, _y: number): void {}
  pointerDragged(_pointer: number, _x: number, _y: number): void {}
  pointerReleased(_pointer: number, _x: number, _y: number): void {}

  /** After each step of the game. */
  update(): void {}
  /** Over the world, with its camera. */
  paint(_batch: Batch): void {}
  /** Over everything, in pixels of the screen. */
  paintGUI(_batch: Batch): void {}
}
