import { BigHealthBars } from "../gamemanager/entity/BigHealthBars.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { KeyboardController } from "../gamemanager/KeyboardController.ts";
import { ViewId } from "../gamemanager/ViewId.ts";
import { GameView } from "../gamemanager/views/GameView.ts";
import type { Screen } from "../gamemanager/views/Screen.ts";
import type { ScreenPause } from "../newgameproject/screens/ScreenPause.ts";
import { guiSound } from "../newgameproject/sound/guiSounds.ts";
import { SoundRegistry } from "../newgameproject/sound/SoundRegistry.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { Debug } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { InputToGameMapper } from "../platform/inputmapping/InputToGameMapper.ts";
import { AnalyticsLogger } from "../platform/page/AnalyticsLogger.ts";
import type { HUDManagerWimbrel } from "./hud/HUDManagerWimbrel.ts";
import type { PlayerCar } from "./karts/PlayerCar.ts";
import type { ScreenLevelClear } from "./Screens/ScreenLevelClear.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/** The race may settle for this many steps before it waits for the count-down. */
const STEPS_BEFORE_START = 5;

/** What a race is made of. The view is handed its parts, so that karts and read-outs can know the view. */
export interface RaceParts {
  makeHud(): HUDManagerWimbrel;
  makeLoadingScreen(view: ViewTarmacDashNew): Screen;
  release(): void;
}

/** The view of one race: decides what a step does, shows one overlay at a time and ends the race once. */
export class ViewTarmacDashNew extends GameView {
  static instance: ViewTarmacDashNew | null = null;
  static currentScreen: Screen | null = null;
  static screenChangePending = false;
  static pendingScreen: Screen | null = null;
  static resultScreen: ScreenLevelClear | null = null;
  static pauseScreen: ScreenPause | null = null;
  static playerCar: PlayerCar | null = null;
  static steerRightHeld = false;
  static steerLeftHeld = false;

  private readonly parts: RaceParts;
  private madeHud: HUDManagerWimbrel | null = null;
  private raceFinished = false;
  private raceSteps = 0;

  constructor(parts: RaceParts) {
    super();
    this.parts = parts;
    this.id = ViewId.RACE;
    this.retreatViewId = ViewId.LEVEL_SELECT;
    this.hasOwnMeter = true;
    ViewTarmacDashNew.instance = this;
    this.showLoadingScreen();
    ViewTarmacDashNew.steerRightHeld = false;
    ViewTarmacDashNew.steerLeftHeld = false;
  }

  get hud(): HUDManagerWimbrel {
    return this.loadHud();
  }

  /** Nobody needs the read-outs before the race: their pictures are loaded behind the loading screen. */
  loadHud(): HUDManagerWimbrel {
    this.madeHud ??= this.parts.makeHud();
    return this.madeHud;
  }

  private showLoadingScreen() {
    ViewTarmacDashNew.currentScreen?.onExit();
    const loading = this.parts.makeLoadingScreen(this);
    ViewTarmacDashNew.currentScreen = loading;
    loading.loadScreenAssets();
    loading.onEnter();
    if (!GameManager.isViewRemade) reportScreen(loading.name);
  }

  /** The overlay, or none, takes over at the start of the next update. */
  static setPendingScreen(screen: Screen | null): void {
    if (ViewTarmacDashNew.resultIsDue() && screen !== ViewTarmacDashNew.resultScreen) return;
    ViewTarmacDashNew.screenChangePending = true;
    ViewTarmacDashNew.pendingScreen = screen;
  }

  /** Nothing may push the result aside between the finish and the next update, or it would never come. */
  private static resultIsDue(): boolean {
    const { screenChangePending, pendingScreen, resultScreen } = ViewTarmacDashNew;
    return screenChangePending && pendingScreen !== null && pendingScreen === resultScreen;
  }

  private static applyPendingScreen() {
    if (!ViewTarmacDashNew.screenChangePending) return;
    const previous = ViewTarmacDashNew.currentScreen;
    const next = ViewTarmacDashNew.pendingScreen;
    ViewTarmacDashNew.currentScreen = next;
    ViewTarmacDashNew.pendingScreen = null;
    ViewTarmacDashNew.screenChangePending = false;
    // A pad's stick steers the kart, or moves the focus of the overlay.
    InputToGameMapper.stickNavigation = next !== null;
    ViewTarmacDashNew.releaseControls();
    previous?.onExit();
    next?.onEnter();
    reportScreen(next?.name ?? "gameplayScreen");
  }

  /** Whatever is held when the race is interrupted: its release may never reach the race. */
  static releaseControls(): void {
    ViewTarmacDashNew.steerRightHeld = false;
    ViewTarmacDashNew.steerLeftHeld = false;
    ViewTarmacDashNew.instance?.madeHud?.releaseTouches();
  }

  static finishRace(): void {
    const view = ViewTarmacDashNew.instance;
    if (!view || view.raceFinished) return;
    view.raceFinished = true;
    ViewTarmacDashNew.setPendingScreen(ViewTarmacDashNew.resultScreen);
  }

  /** One step of the race itself; the result board runs it too, so that the karts drive on behind it. */
  static updateRace(): void {
    const view = ViewTarmacDashNew.instance;
    if (!view) return;
    if (!view.hud.countDownEnded && view.raceSteps >= STEPS_BEFORE_START) return;
    view.raceSteps += 1;
    ViewTarmacDashNew.playerCar?.update();
    TarmacDashMap.getInstance().update();
  }

  override update(): void {
    ViewTarmacDashNew.applyPendingScreen();
    const screen = ViewTarmacDashNew.currentScreen;
    if (screen) {
      screen.updateScreen();
      return;
    }
    this.hud.update();
    ViewTarmacDashNew.updateRace();
    if (isTimeUp()) ViewTarmacDashNew.finishRace();
    BigHealthBars.bigHealthBar?.update();
    BigHealthBars.bigHealthBarLeft?.update();
  }

  override paint(batch: Batch): void {
    const screen = ViewTarmacDashNew.currentScreen;
    if (screen) screen.paintScreen(batch);
    else TarmacDashMap.getInstance().paint(batch);
  }

  override paintGUI(batch: Batch): void {
    const screen = ViewTarmacDashNew.currentScreen;
    if (screen) {
      screen.paintScreenGUI(batch);
      return;
    }
    this.hud.paint(batch);
    BigHealthBars.bigHealthBar?.paintBigBar(batch);
    BigHealthBars.bigHealthBarLeft?.paintBigBar(batch);
  }

  override keyPressed(key: number, player: number): void {
    const screen = ViewTarmacDashNew.currentScreen;
    if (screen) screen.keyPressed(key);
    else if (key === GameKey.UP) KeyboardController.keyPressed(player, key);
    else if (key === GameKey.RIGHT) ViewTarmacDashNew.steerRightHeld = true;
    else if (key === GameKey.LEFT) ViewTarmacDashNew.steerLeftHeld = true;
  }

  override keyReleased(key: number, player: number): void {
    const screen = ViewTarmacDashNew.currentScreen;
    if (screen) {
      screen.keyReleased(key);
      return;
    }
    if (key === GameKey.RIGHT) ViewTarmacDashNew.steerRightHeld = false;
    if (key === GameKey.LEFT) ViewTarmacDashNew.steerLeftHeld = false;
    KeyboardController.keyReleased(player, key);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    const screen = ViewTarmacDashNew.currentScreen;
    if (screen) screen.pointerPressed(pointer, x, y);
    else if (!this.hud.touchPressed(pointer, x, y) && this.hud.handlePauseButton(x, y))
      this.requestPause(true);
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    ViewTarmacDashNew.currentScreen?.pointerDragged(pointer, x, y);
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    const screen = ViewTarmacDashNew.currentScreen;
    if (screen) screen.pointerReleased(pointer, x, y);
    else this.hud.touchReleased(pointer, x, y);
  }

  override onBackKey(): void {
    const screen = ViewTarmacDashNew.currentScreen;
    if (screen) screen.onBackKey();
    else this.requestPause(true);
  }

  private requestPause(withClick: boolean) {
    if (withClick) SoundRegistry.playSound(guiSound.click, false);
    ViewTarmacDashNew.setPendingScreen(ViewTarmacDashNew.pauseScreen);
  }

  override pause(): void {
    if (!ViewTarmacDashNew.currentScreen) this.requestPause(false);
  }

  override resume(): void {}

  override handleSwipe(): void {}

  override resumeFromScreen(): void {
    ViewTarmacDashNew.currentScreen?.resumeFromScreen();
  }

  override userSelection(code: number, choice: number, params: unknown): void {
    ViewTarmacDashNew.currentScreen?.userSelection(code, choice, params);
  }

  override requestScreenChange(screen: Screen | null): void {
    ViewTarmacDashNew.setPendingScreen(screen);
  }

  override deallocate(): void {
    try {
      this.madeHud?.deallocate();
      this.parts.release();
    } catch (failure) {
      Debug.printException("ViewTarmacDashNew->deallocate", failure);
    }
    InputToGameMapper.stickNavigation = true;
    ViewTarmacDashNew.currentScreen = null;
    ViewTarmacDashNew.pendingScreen = null;
    ViewTarmacDashNew.screenChangePending = false;
    ViewTarmacDashNew.resultScreen = null;
    ViewTarmacDashNew.pauseScreen = null;
    ViewTarmacDashNew.playerCar = null;
    ViewTarmacDashNew.instance = null;
  }
}

function isTimeUp(): boolean {
  const { objective } = TarmacDashMap;
  return objective?.type === "TIME_TRIAL" && TarmacDashMap.getInstance().raceClock >= objective.target;
}

function reportScreen(name: string) {
  const parameters = new DictionaryKeyValue<string, unknown>();
  parameters.put("ScreenName", name);
  AnalyticsLogger.logEvent("game_view_screen", parameters);
}
