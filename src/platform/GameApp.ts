import { attempt } from "./attempt.ts";
import { Debug } from "./Debug.ts";
import { PackedPicture } from "./files/PackedPicture.ts";
import type { Batch } from "./graphics/Batch.ts";
import { DrawingState } from "./graphics/DrawingState.ts";
import { GraphicsDevice } from "./graphics/GraphicsDevice.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "./graphics/screen.ts";
import type { Texture } from "./graphics/Texture.ts";
import { GameVibrationQueue } from "./inputmapping/GameVibrationQueue.ts";
import type { MyGesture } from "./inputmapping/MyGesture.ts";
import { PlatformKey } from "./inputmapping/PlatformKey.ts";
import { UserToInputMapper } from "./inputmapping/UserToInputMapper.ts";
import { StepClock } from "./loop/StepClock.ts";
import type { CameraLink, GameLink, GameManagerLink } from "./page/GameLink.ts";
import type { PlatformUtilitiesHtml } from "./page/PlatformUtilitiesHtml.ts";

/** The answer of a dialog that was closed without a choice. */
const DIALOG_CLOSED = -111;

/** The stages of the start take one display frame each, so that the page can draw itself first. */
const BUILD_STAGE = 3;
const FIRST_RESIZE_STAGE = 5;
const RUNNING_STAGE = 6;

/** A place far from everything that a finger could click. */
export const NOWHERE = -9999;

/** The kinds of input. A mouse and a finger count as the same. */
export type InputDevice = "keyboard" | "pad" | "pointer";

/** What the application object needs from the page around it. */
export interface AppPage {
  readonly canvas: { readonly width: number; readonly height: number };
  readonly isFullScreen: boolean;
  /** False in browsers of some phones. */
  readonly canFillScreen: boolean;
  /** Switches full screen on or off. Without an argument, it changes to the other state. */
  toggleFullScreen(isFull?: boolean): void;
  /**
   * Loads a list of files that the game needs, and reports the share that has loaded. It reports 1 only once, at the
   * end.
   */
  preload(listName: string, onProgress: (share: number) => void): void;
}

/** The one object that the page calls, for every display frame, every input, and every change of size or visibility. */
export class GameApp {
  static instance: GameApp;
  static initStage = 0;
  /** Time factor of timers and physics. */
  static speedFactor = 1;
  static readonly vibrationQueue = new GameVibrationQueue((milliseconds) =>
    GameApp.instance.platformUtilities.rumble(milliseconds),
  );
  static inputMapper: UserToInputMapper | null = null;
  /** The device that the player used last. */
  static device: InputDevice = "pointer";

  /** The swipe detector of the current view, if it wants one. */
  gesture: MyGesture | null = null;
  gameManager: GameManagerLink | null = null;
  surfaceWidth = 0;
  surfaceHeight = 0;

  private camera: CameraLink | null = null;
  private isPictureStale = false;
  private hasPad = false;
  private readonly stepClock = new StepClock();
  private readonly finger = { x: 0, y: 0 };
  /** The place of the mouse or the last finger, in pixels of the drawing surface. */
  private readonly pointer = { x: 0, y: 0 };

  constructor(
    readonly platformUtilities: PlatformUtilitiesHtml,
    readonly launcher: AppPage,
    /** The only batch. Everything on the screen is drawn through it. */
    readonly batch: Batch,
    private readonly game: GameLink,
  ) {
    GameApp.instance = this;
  }

  /** Handles one display frame. Its time stamp is in milliseconds. */
  render(frameTime: number): void {
    if (GameApp.initStage < RUNNING_STAGE) {
      this.start();
      return;
    }
    const steps = this.stepClock.advance(frameTime);
    // The game waits until its pictures are unpacked. The last frame stays on the screen until the next one is
    // complete.
    for (let step = 0; step < steps && PackedPicture.areAllUnpacked; step++) this.update();
    if (this.isPictureStale && PackedPicture.areAllUnpacked) this.draw();
  }

  /** Makes the next display frame draw, even if no step is due. */
  repaint(): void {
    this.isPictureStale = true;
  }

  /**
   * Returns a copy of the current screen, or null if a picture is still missing. Don't call this while a frame is
   * drawn.
   */
  static photograph(): Texture | null {
    return PackedPicture.areAllUnpacked ? GraphicsDevice.photograph(() => GameApp.instance.draw()) : null;
  }

  resize(width: number, height: number): void {
    this.surfaceWidth = width;
    this.surfaceHeight = height;
    this.repaint();
    attempt("GameApp->resize", () => this.camera?.resize(width, height));
  }

  pause(): void {
    attempt("GameApp->pause", () => this.gameManager?.pause());
  }

  resume(): void {
    attempt("GameApp->resume", () => this.gameManager?.resume());
  }

  // Inputs. A failure in a view's handler must not stop the manager.

  keyDown(keycode: number): boolean {
    if (!PlatformKey.isSystemKey(keycode)) this.noteKeys("keyboard");
    if (keycode === PlatformKey.F11) this.launcher.toggleFullScreen();
    GameApp.inputMapper?.keyDown(keycode);
    return true;
  }

  keyUp(keycode: number): boolean {
    GameApp.inputMapper?.keyUp(keycode);
    return true;
  }

  touchDown(x: number, y: number, pointer: number, _button: number): boolean {
    const { finger } = this;
    GameApp.device = "pointer";
    this.game.setPointerMode(true);
    this.placeFinger(x, y);
    this.gameManager?.pointerPressed(pointer, finger.x, finger.y);
    this.gesture?.touchDown(pointer);
    this.gesture?.addSample(pointer, finger.x, finger.y);
    return true;
  }

  touchDragged(x: number, y: number, pointer: number): boolean {
    const { finger } = this;
    this.placeFinger(x, y);
    this.gameManager?.pointerDragged(pointer, finger.x, finger.y);
    this.gesture?.addSample(pointer, finger.x, finger.y);
    return true;
  }

  touchUp(x: number, y: number, pointer: number, _button: number): boolean {
    const { finger } = this;
    this.placeFinger(x, y);
    this.gameManager?.pointerReleased(pointer, finger.x, finger.y);
    this.gesture?.addSample(pointer, finger.x, finger.y);
    this.gesture?.touchUp(pointer);
    return true;
  }

  /** Called when the system ends a touch. The finger releases what it held, but clicks nothing. */
  touchCancelled(pointer: number): boolean {
    this.gameManager?.pointerReleased(pointer, NOWHERE, NOWHERE);
    this.gesture?.touchUp(pointer);
    return true;
  }

  mouseMoved(x: number, y: number): boolean {
    this.pointer.x = x;
    this.pointer.y = y;
    this.gameManager?.mouseMoved(x, y);
    return false;
  }

  /** Ignores the wheel, which has no use in the game. */
  scrolled(_amountX: number, _amountY: number): boolean {
    return false;
  }

  /** Called when the player has answered a dialog. */
  static userSelection(code: number, choice: number, params: unknown): void {
    if (choice === DIALOG_CLOSED) return;
    GameApp.instance.gameManager?.userSelection(code, choice, params);
  }

  /** Returns the place of the mouse or the last finger on the game's own screen. */
  static getPointerVirtualX(): number {
    const { pointer, surfaceWidth } = GameApp.instance;
    return Math.trunc((pointer.x * SCREEN_WIDTH) / surfaceWidth);
  }

  static getPointerVirtualY(): number {
    const { pointer, surfaceHeight } = GameApp.instance;
    return Math.trunc((pointer.y * SCREEN_HEIGHT) / surfaceHeight);
  }

  private noteKeys(device: "keyboard" | "pad"): void {
    GameApp.device = device;
    this.game.setPointerMode(false);
  }

  private start(): void {
    if (GameApp.initStage === BUILD_STAGE) {
      GameApp.initStage = FIRST_RESIZE_STAGE;
      this.build();
    } else {
      GameApp.initStage++;
      const { width, height } = this.launcher.canvas;
      if (GameApp.initStage === RUNNING_STAGE) this.resize(width, height);
    }
  }

  private build(): void {
    const { manager, camera } = this.game.create();
    this.gameManager = manager;
    this.camera = camera;
    GameApp.inputMapper = new UserToInputMapper(manager, () => this.noteKeys("pad"));
    attempt("GameApp->init", () => manager.init());
  }

  private update(): void {
    this.repaint();
    try {
      this.readPad();
      this.gameManager?.update();
      GameApp.vibrationQueue.update(GameApp.speedFactor);
      this.gesture?.update();
    } catch (failure) {
      Debug.printRepeated("GameApp->update", failure);
    }
  }

  /**
   * Reads the pad. If it disappears while the player steers with it, for example because its battery is empty, the game
   * pauses, so that he doesn't crash before he finds another way to play.
   */
  private readPad(): void {
    const pad = this.platformUtilities.getGamePad();
    const isLost = this.hasPad && !pad;
    this.hasPad = pad !== null;
    GameApp.inputMapper?.update(pad);
    if (isLost && GameApp.device === "pad" && this.gameManager?.isSteered()) this.gameManager.onBackKey();
  }

  private draw(): void {
    const { camera, batch } = this;
    if (!camera) return;
    DrawingState.debugLabelCounter = 0;
    DrawingState.drawnArea = 0;
    DrawingState.drawnTexels = 0;
    batch.startFrame();
    camera.updateShakes();
    this.drawPass("paint", camera.worldMatrix);
    this.drawPass("paintGUI", camera.guiMatrix);
    // If a picture had been removed from the graphics card, this frame lacks it, so draw again.
    this.isPictureStale = !PackedPicture.areAllUnpacked;
  }

  /** Draws one pass. The batch always ends, even after a failure, or the next pass could not begin. */
  private drawPass(pass: "paint" | "paintGUI", matrix: Float32Array): void {
    const { batch } = this;
    try {
      batch.begin();
      batch.setProjection(matrix);
      this.gameManager?.[pass](batch);
    } catch (failure) {
      Debug.printRepeated(`GameApp->${pass}`, failure);
    } finally {
      batch.end();
    }
  }

  /** Turns a place on the drawing surface into one on the game's own screen. */
  private placeFinger(x: number, y: number): void {
    const { finger, pointer } = this;
    finger.x = pointer.x = x;
    finger.y = pointer.y = y;
    this.camera?.unproject(finger);
    finger.x = Math.trunc(finger.x);
    finger.y = Math.trunc(finger.y);
  }
}
