import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { ButtonSelector } from "../gui/ButtonSelector.ts";
import type { GameView } from "./GameView.ts";

/** An overlay of one view, such as pause, loading or result. The view shows one at a time. */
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

  /** True if keys and sticks still steer the game while the screen lies over it. */
  get isSteered(): boolean {
    return false;
  }

  /** True if the screen has buttons. Over a race or a flight, a thumb that still taps fast must not press them. */
  get hasButtons(): boolean {
    return false;
  }

  toString(): string {
    return `Screen: ${this.id}`;
  }

  /** Lets go of the view, but doesn't tear it down, because it outlives its screens. */
  _deallocateClass() {
    if (this.deallocating) return;
    this.deallocating = true;
    this.gameView = null;
    this.buttonSelector?._deallocateClass();
    this.buttonSelector = null;
    this.deallocating = false;
  }

  // Screens override what they need of the following.

  onEnter(): void {}
  onExit(): void {}
  /** Called for the first screen of a view, before it is entered. */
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
  /** Called if another screen was requested in the same step, so that this one never opens. */
  onOverruled(): void {}
  /** Called when a dialog is about to take this screen's place. */
  hidePopUp(): void {}

  onAnimationEvent(event: Readonly<AnimationEvent>): void {
    this.animationEvent(event);
  }

  onAnimationComplete(id: number): void {
    this.animationStateComplete(id);
  }
}
