import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";

/** An overlay state that belongs to one view: pause, loading, result. The view shows one at a time. */
export abstract class Screen implements AnimationEventListener {
  readonly id: number;
  readonly name: string;
  gameView: GameView | null;
  buttonSelector: ButtonSelector | null = null;
  deallocating = false;

  constructor(id: number, view: GameView, name = String(id)) {
    this.id = id;
    this.name = name;
    this.gameView = view;
  }

  /** What is played takes keys and sticks, though the screen lies over it. */
  get isSteered(): boolean {
    return false;
  }

  toString(): string {
    return `Screen: ${this.id}`;
  }

  /** The view outlives its screens, so it is let go and not torn down. */
  _deallocateClass() {
    if (this.deallocating) return;
    this.deallocating = true;
    this.gameView = null;
    this.buttonSelector?._deallocateClass();
    this.buttonSelector = null;
    this.deallocating = false;
  }

  // What a screen has no use for, it leaves out.

  onEnter(): void {}
  onExit(): void {}
  /** For the first screen of a view, before it is entered. */
  loadScreenAssets(): void {}
  updateScreen(): void {}
  paintScreen(_batch: Batch): void {}
  paintScreenGUI(_batch: Batch): void {}
  keyPressed(_key: number): void {}
  keyReleased(_key: number): void {}
  onBackKey(): void {}
  pointerPressed(_pointer: number, _x: number, _y: number): void {}
  pointerDragged(_pointer: number, _x: number, _y: number): void {}
  pointerReleased(_pointer: number, _x: number, _y: number): void {}
  userSelection(_code: number, _choice: number, _params: unknown): void {}
  animationEvent(_event: Readonly<AnimationEvent>): void {}
  animationStateComplete(_id: number): void {}
  mouseMoved(_x: number, _y: number): void {}
  resumeFromScreen(): void {}
  /** Another one was asked for in the same step, and this one never opens. */
  onOverruled(): void {}
  /** A dialog is about to take this screen's place. */
  hidePopUp(): void {}

  onAnimationEvent(event: Readonly<AnimationEvent>): void {
    this.animationEvent(event);
  }

  onAnimationComplete(id: number): void {
    this.animationStateComplete(id);
  }
}
