import { Debug, LogTag } from "../platform/Debug.ts";
import { HTMLAssetsFilter } from "../platform/files/HTMLAssetsFilter.ts";
import { Storage } from "../platform/files/Storage.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { Clock } from "../platform/loop/Clock.ts";
import type { GameManagerLink } from "../platform/page/GameLink.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";
import { AudioLevels } from "../platform/sound/AudioLevels.ts";
import { Camera2D } from "./camera/Camera2D.ts";
import type { DeveloperTools } from "./DeveloperTools.ts";
import { GameHooks } from "./GameHooks.ts";
import { ButtonSelector } from "./gui/ButtonSelector.ts";
import { GuiLook } from "./gui/GuiLook.ts";
import { wrapText } from "./text/wrapText.ts";
import { paintDownloadMeter } from "./views/downloadMeter.ts";
import { GameView } from "./views/GameView.ts";
import type { GuiSubGameView } from "./views/GuiSubGameView.ts";
import { PleaseWait } from "./views/PleaseWait.ts";
import { Transition } from "./views/Transition.ts";
import { ViewInput } from "./views/ViewInput.ts";

/** Milliseconds after which a waiting player is told that the game is still loading. */
const PATIENCE = 1500;

/** Passes every step, frame and input of the page on to the current view and its overlays. */
export class GameManager implements GameManagerLink {
  static instance: GameManager | null = null;
  static currentView: GameView | null = null;
  static previousViewId = 0;
  /** The id of the latest view, or -1 once it waits for a missing file. */
  static createdViewId = -1;
  /** True while the view waits for its files and doesn't move. */
  static waitsForFiles = false;
  /** True if the view was made again after waiting for files. To the player, both are the same visit. */
  static isViewRemade = false;
  static readonly screenWidth = SCREEN_WIDTH;
  static readonly screenHeight = SCREEN_HEIGHT;
  static camera: Camera2D;
  static isAndroid = false;
  static isIOS = false;
  /** Identifies this browser. It stays the same at every start of the game. */
  static installId = "";
  private static isOtherMobile = false;
  static launchCount = 0;
  /** False during the first launch, until the player clears a level. */
  static returningPlayer = true;
  static pleaseWaitShown = false;
  static tools: DeveloperTools | null = null;
  static readonly wrapText = wrapText;

  private readonly pleaseWait = new PleaseWait();
  /**
   * The overlays of the running frame. Without this copy, an overlay that closes during the frame would make the next
   * one blink.
   */
  private readonly paintedSubViews: GuiSubGameView[] = [];
  private readonly input = new ViewInput(this);
  /** The volume factor before the page was hidden. Null while the page is shown. */
  private savedAudioFactor: number | null = null;
  private stoppedSounds = false;
  /** The time of the game's last step. The game doesn't move while a view waits for its files. */
  private lastStep = Clock.steady();

  /** True if the player probably has no keyboard or mouse. */
  static get isHandheld(): boolean {
    return GameManager.isAndroid || GameManager.isIOS || GameManager.isOtherMobile;
  }

  constructor() {
    GameManager.instance = this;
    GameManager.camera = new Camera2D();
    GameManager.isAndroid = /android/i.test(globalThis.navigator?.userAgent ?? "");
    GameManager.isIOS = asksPageForIOS();
    // Tablets often pretend to be desktop computers, so look at the pointer as well.
    GameManager.isOtherMobile =
      globalThis.matchMedia?.("(hover: none) and (pointer: coarse)").matches ?? false;
    GameManager.installId = Storage.get("UUID") ?? createInstallId();
  }

  /** Opens the first view. */
  init(): void {
    GameManager.hidePleaseWait();
    const stored = Number.parseInt(Storage.get("launchCount", "0"), 10);
    GameManager.launchCount = (Number.isNaN(stored) ? 0 : stored) + 1;
    Storage.put("launchCount", String(GameManager.launchCount));
    if (GameManager.launchCount === 1) GameManager.returningPlayer = false;
    GameHooks.startGame();
  }

  update(): void {
    try {
      Transition.update();
      const view = GameManager.currentView;
      if (GameManager.waitsForFiles) {
        if (view) GameView.leaveOnRequest(view);
        return;
      }
      this.lastStep = Clock.steady();
      if (view) {
        this.input.update(view);
        GameManager.updateTopDown(view);
      } else logNoView("update");
      ButtonSelector.update();
      GameManager.tools?.updateTools();
    } catch (failure) {
      reportFailure("GAME_MANAGER_UPDATE", failure);
    }
  }

  /** Updates the overlays from the top down. The view itself only moves if it has none. */
  private static updateTopDown(view: GameView) {
    for (let index = view.subViews.size - 1; index >= 0; index--) {
      if (index >= view.subViews.size) continue;
      GameView.updateView(view.subViews.get(index));
      if (GameManager.currentView !== view) return;
    }
    if (view.subViews.size === 0) GameView.updateView(view);
  }

  paint(batch: Batch): void {
    try {
      const view = GameManager.currentView;
      if (view) {
        view.paint(batch, 0);
        if (view.subViews.size > 0) for (const subView of this.listSubViews(view)) subView.paint(batch, 0);
      } else logNoView("paint");
      GameManager.tools?.paintTools(batch);
    } catch (failure) {
      reportFailure("GAME_MANAGER_PAINT", failure);
    }
  }

  paintGUI(batch: Batch): void {
    try {
      const view = GameManager.currentView;
      if (view) {
        view.paintGUI(batch);
        if (view.subViews.size > 0) for (const subView of this.listSubViews(view)) subView.paintGUI(batch);
        ButtonSelector.paint(batch);
        // A panel may have changed the projection.
        batch.setProjection(GameManager.camera.guiMatrix);
      } else logNoView("paintGUI");
      if (GameManager.waitsForFiles && !view?.hasOwnMeter) this.paintWait(batch);
      Transition.paint(batch);
      GameManager.tools?.paintGUI(batch);
      if (GameManager.pleaseWaitShown) this.paintPleaseWait(batch);
    } catch (failure) {
      reportFailure("GAME_MANAGER_PAINT_GUI", failure);
    }
  }

  private paintWait(batch: Batch): void {
    if (Clock.steady() - this.lastStep > PATIENCE) this.paintPleaseWait(batch);
    const { screenWidth, screenHeight } = GameManager;
    paintDownloadMeter(batch, screenWidth, screenHeight, HTMLAssetsFilter.missedProgress);
  }

  private paintPleaseWait(batch: Batch): void {
    this.pleaseWait.paint(batch, GuiLook.font, GameManager.screenWidth, GameManager.screenHeight);
  }

  private listSubViews(view: GameView): readonly GuiSubGameView[] {
    const { paintedSubViews } = this;
    paintedSubViews.length = view.subViews.size;
    for (let index = 0; index < paintedSubViews.length; index++)
      paintedSubViews[index] = view.subViews.get(index);
    return paintedSubViews;
  }

  /**
   * The page was hidden. A second call changes nothing, or the silence would be remembered as the volume to return to.
   */
  pause(): void {
    this.guard("GAME_MANAGER_PAUSE", "pause", (view) => view.pause());
    if (this.savedAudioFactor !== null) return;
    this.savedAudioFactor = AudioLevels.audioFactor;
    AudioLevels.audioFactor = 0;
    this.stoppedSounds = !GameManager.currentView?.isPlayed;
    GameHooks.pauseAudio(this.stoppedSounds);
  }

  resume(): void {
    GameManager.hidePleaseWait();
    this.guard("GAME_MANAGER_RESUME", "resume", (view) => view.resume());
    if (this.savedAudioFactor === null) return;
    AudioLevels.audioFactor = this.savedAudioFactor;
    this.savedAudioFactor = null;
    GameHooks.resumeAudio(this.stoppedSounds);
  }

  keyPressed(key: number, player: number, ownKey = key): void {
    this.guard("GAME_MANAGER_KEY_PRESSED", "keyPressed", (view) => this.input.keyPressed(view, key, player));
    GameManager.tools?.keyPressed(ownKey);
  }

  keyReleased(key: number, player: number, ownKey = key): void {
    this.guard("GameManager->keyReleased", "keyReleased", (view) =>
      this.input.keyReleased(view, key, player),
    );
    GameManager.tools?.keyReleased(ownKey);
  }

  onBackKey(): void {
    if (GameManager.pleaseWaitShown) {
      GameManager.hidePleaseWait();
      return;
    }
    if (!GameManager.tools?.coversGame) {
      this.guard("GAME_MANAGER_BACK_KEY", "onBackKey", (view) => this.input.onBackKey(view));
    }
    GameManager.tools?.keyPressed(GameKey.BACK);
  }

  isSteered(): boolean {
    const view = GameManager.currentView;
    return view !== null && this.input.isSteered(view);
  }

  pointerPressed(pointer: number, x: number, y: number): void {
    if (GameManager.pleaseWaitShown) {
      GameManager.hidePleaseWait();
      return;
    }
    if (!GameManager.tools?.coversGame) {
      this.guard("GAME_MANAGER_POINTER_PRESSED", "pointerPressed", (view) =>
        this.input.pointerPressed(view, pointer, x, y),
      );
    }
    GameManager.tools?.pointerPressed(pointer, x, y);
  }

  pointerReleased(pointer: number, x: number, y: number): void {
    if (!GameManager.tools?.coversGame) {
      this.guard("GAME_MANAGER_POINTER_RELEASED", "pointerReleased", (view) =>
        this.input.pointerReleased(view, pointer, x, y),
      );
    }
    GameManager.tools?.pointerReleased(pointer, x, y);
  }

  pointerDragged(pointer: number, x: number, y: number): void {
    if (!GameManager.tools?.coversGame) {
      this.guard("GAME_MANAGER_POINTER_DRAGGED", "pointerDragged", (view) =>
        this.input.pointerDragged(view, pointer, x, y),
      );
    }
    GameManager.tools?.pointerDragged(pointer, x, y);
  }

  handleSwipe(direction: number, pointer: number): void {
    this.guard("GAME_MANAGER_HANDLE_SWIPE", "handleSwipe", (view) =>
      this.input.handleSwipe(view, direction, pointer),
    );
    GameManager.tools?.handleSwipe(direction);
  }

  mouseMoved(x: number, y: number): void {
    const view = GameManager.currentView;
    if (!view || GameManager.tools?.coversGame) return;
    this.input.mouseMoved(view, x, y);
  }

  userSelection(code: number, choice: number, params: unknown): void {
    this.guard("GAME_MANAGER_USER_SELECTION", "userSelection", (view) => {
      if (!GameHooks.takeSelection(code, choice, params)) view.userSelection(code, choice, params);
    });
  }

  /** While this is true, no sound effect starts. */
  static get soundsBlocked(): boolean {
    return AudioLevels.soundsBlocked;
  }

  static set soundsBlocked(isBlocked: boolean) {
    AudioLevels.soundsBlocked = isBlocked;
  }

  /** True if the last input came from a finger or the mouse. The focus isn't shown then. */
  static get pointerMode(): boolean {
    return ButtonSelector.pointerMode;
  }

  static set pointerMode(isPointer: boolean) {
    ButtonSelector.pointerMode = isPointer;
  }

  static hidePleaseWait(): void {
    GameManager.pleaseWaitShown = false;
  }

  /** Runs a callback of the view. If it fails, the game goes on. */
  private guard(tag: string, callback: string, run: (view: GameView) => void): void {
    try {
      const view = GameManager.currentView;
      if (view) run(view);
      else logNoView(callback);
    } catch (failure) {
      reportFailure(tag, failure);
    }
  }
}

function reportFailure(tag: string, failure: unknown): void {
  Debug.printRepeated(tag, failure);
  PlatformService.reportError(tag, failure);
}

function createInstallId(): string {
  const id = PlatformService.getUniqueIDString("");
  Storage.put("UUID", id);
  return id;
}

/** Asks the host page whether this is one of Apple's devices. Not every page can tell. */
function asksPageForIOS(): boolean {
  const { iOS } = globalThis as { iOS?: () => unknown };
  try {
    return iOS?.() === true;
  } catch {
    return false;
  }
}

function logNoView(callback: string) {
  Debug.log(`Game.${callback}:->currentCanvas null`, LogTag.ENGINE);
}

registerStatics({
  name: "GameManager",
  phase: "start",
  place: 15,
  _initStatic: () => {
    GameManager.instance = null;
    GameManager.currentView = null;
  },
});
