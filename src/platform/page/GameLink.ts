import type { Batch } from "../graphics/Batch.ts";

/** Receives the key codes of the game. */
export interface GameInput {
  /** `ownKey` is the code that the key would have without the player's bindings. The developers' tools use it. */
  keyPressed(key: number, player: number, ownKey?: number): void;
  keyReleased(key: number, player: number, ownKey?: number): void;
  onBackKey(): void;
  /** True if keys and sticks now steer a race or a flight, instead of the focus of a menu. */
  isSteered(): boolean;
}

/** What the application object needs from the game manager. Pointers are in pixels of the virtual screen. */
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
  /** The mouse moved without a pressed button. Its place is in pixels of the drawing surface. */
  mouseMoved(x: number, y: number): void;
  handleSwipe(direction: number, pointer: number): void;
  userSelection(code: number, choice: number, params: unknown): void;
}

/** The cameras of the world and of the controls. Both show a virtual screen of 1280 x 720. */
export interface CameraLink {
  /** 4 x 4 matrices in columns. They change with the cameras, so they needn't be copied. */
  readonly worldMatrix: Float32Array;
  readonly guiMatrix: Float32Array;
  /** Fits both cameras to a drawing surface of this size. */
  resize(surfaceWidth: number, surfaceHeight: number): void;
  /** Turns a point from pixels of the surface into virtual ones. Changes the point itself. */
  unproject(point: { x: number; y: number }): void;
  /** Moves the world camera while a shake runs. */
  updateShakes(): void;
}

/** The game, as the platform needs it. `main.ts` connects the two. */
export interface GameLink {
  /** Sets all game-wide state to its first values, and makes the game manager with its cameras. */
  create(): { manager: GameManagerLink; camera: CameraLink };
  /** Tells the game whether the last input came from a pointer or from a key. */
  setPointerMode(isPointer: boolean): void;
}
