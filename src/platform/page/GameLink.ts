import type { Batch } from "../graphics/Batch.ts";

/** Where game key codes go. */
export interface GameInput {
  /** `ownKey` is what the key would be if the player had bound it to nothing: developers' tools go by that. */
  keyPressed(key: number, player: number, ownKey?: number): void;
  keyReleased(key: number, player: number, ownKey?: number): void;
  onBackKey(): void;
  /** Whether keys and sticks steer what is played now, and not the focus of a menu. */
  isSteered(): boolean;
}

/** What the application object asks of the game manager. Pointers come in pixels of the virtual screen. */
export interface GameManagerLink extends GameInput {
  init(): void;
  update(): void;
  paint(batch: Batch): void;
  paintGUI(batch: Batch): void;
  pause(): void;
  resume(): void;
  pointerPressed(pointer: number, x: number, y: number): void;
  pointerDragged(pointer: number, x: number, y: number): void;
  pointerReleased(pointer: number, x: number, y: number): void;
  /** The mouse moved with no button down; this one comes in pixels of the drawing surface. */
  mouseMoved(x: number, y: number): void;
  handleSwipe(direction: number, pointer: number): void;
  userSelection(code: number, choice: number, params: unknown): void;
}

/** The world camera and the camera of the controls, both over a virtual screen of 1280 x 720. */
export interface CameraLink {
  /** Live column-major 4 x 4 matrices: changes of the cameras apply without copying. */
  readonly worldMatrix: Float32Array;
  readonly guiMatrix: Float32Array;
  /** Fits both cameras to a drawing surface of this size. */
  resize(surfaceWidth: number, surfaceHeight: number): void;
  /** Turns surface pixels into virtual ones, in place. */
  unproject(point: { x: number; y: number }): void;
  /** Shakes the world camera while a shake runs. */
  updateShakes(): void;
}

/** The game above the platform. The start-up file plugs it in. */
export interface GameLink {
  /** Returns all game-wide state to its first values and makes the game manager with its cameras. */
  create(): { manager: GameManagerLink; camera: CameraLink };
  /** Tells whether the last input came from a pointer (true) or from a key. */
  setPointerMode(isPointer: boolean): void;
}
