import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameView } from "./GameView.ts";

/**
 * An overlay state that belongs to one view: pause, loading, result. The view shows one at a time. It hears of nothing
 * but what it overrides.
 */
export abstract class Screen implements AnimationEventListener {
  constructor(
    readonly id: number,
    protected readonly gameView: GameView,
    readonly name = String(id),
  ) {}

  onEnter(): void {}
  onExit(): void {}
  updateScreen(): void {}
  paintScreen(_batch: Batch): void {}
  paintScreenGUI(_batch: Batch): void {}

  keyPressed(_key: number): void {}
  keyReleased(_key: number): void {}
  onBackKey(): void {}
  pointerPressed(_pointer: number, _x: number, _y: number): void {}
  pointerDragged(_pointer: number, _x: number, _y: number): void {}
  pointerReleased(_pointer: number, _x: number, _y: number): void {}
  /** The answer to a question that it has asked. */
  userSelection(_code: number, _choice: number, _params: unknown): void {}
  /** A dialog that lay over it is gone. */
  resumeFromScreen(): void {}

  onAnimationComplete(_id: number): void {}
}
