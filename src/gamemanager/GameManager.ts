import type { Batch } from "../platform/graphics/Batch.ts";
import type { Camera2D } from "./camera/Camera2D.ts";
import type { GameFont } from "./GameFont.ts";
import type { GameView } from "./GameView.ts";

/** Hands every step, draw pass and input of the page to the current view and the overlays on it. */
export class GameManager {
  static instance: GameManager | null = null;
  static currentView: GameView | null = null;
  static previousViewId = 0;
  static createdViewId = 0;
  static screenWidth = 1280;
  static screenHeight = 720;
  static camera: Camera2D;
  static isAndroid = false;
  static isIOS = false;
  static isOtherMobile = false;
  static installId = "";
  static hasInstallId = false;
  static launchCount = 0;
  static returningPlayer = true;
  static soundsBlocked = false;
  static pleaseWaitShown = false;

  init(): void {}
  update(): void {}
  paint(_batch: Batch): void {}
  paintGUI(_batch: Batch): void {}
  pause(): void {}
  resume(): void {}
  keyPressed(_key: number, _player: number): void {}
  keyReleased(_key: number, _player: number): void {}
  onBackKey(): void {}
  pointerPressed(_pointer: number, _x: number, _y: number): void {}
  pointerDragged(_pointer: number, _x: number, _y: number): void {}
  pointerReleased(_pointer: number, _x: number, _y: number): void {}
  mouseMoved(_x: number, _y: number): void {}
  handleSwipe(_direction: number, _pointer: number): void {}
  userSelection(_code: number, _choice: number, _params: unknown): void {}

  static hidePleaseWait(): void {}
  static setFocusPointer(_x: number, _y: number): void {}
  static wrapText(_text: string, _maxWidth: number, _font: GameFont, _scale: number): string[] {
    return [];
  }
}
