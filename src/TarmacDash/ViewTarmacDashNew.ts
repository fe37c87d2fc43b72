import { BigHealthBars } from "../gamemanager/entity/BigHealthBars.ts";
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { KeyboardController } from "../gamemanager/KeyboardController.ts";
import { GameView } from "../gamemanager/views/GameView.ts";
import type { Screen } from "../gamemanager/views/Screen.ts";
import { StaticDeallocator } from "../gamemanager/views/StaticDeallocator.ts";
import { SharedAssets } from "../newgameproject/assets/SharedAssets.ts";
import { ViewId } from "../newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../newgameproject/levels/LevelInfo.ts";
import { ScreenPause } from "../newgameproject/screens/ScreenPause.ts";
import { guiSound } from "../newgameproject/sound/guiSounds.ts";
import { MusicManager } from "../newgameproject/sound/MusicManager.ts";
import { SoundRegistry } from "../newgameproject/sound/SoundRegistry.ts";
import { attempt } from "../platform/attempt.ts";
import { GameApp } from "../platform/GameApp.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { MyGesture } from "../platform/inputmapping/MyGesture.ts";
import { HUDManagerWimbrel } from "./hud/HUDManagerWimbrel.ts";
import { paintMap } from "./RaceDrawing.ts";
import { isRaceOver, updateRace } from "./RaceStep.ts";
import { initRace, race, releaseControls } from "./race.ts";
import { ScreenLevelClear } from "./Screens/ScreenLevelClear.ts";
import { ScreenLoading } from "./Screens/ScreenLoading.ts";

/** The race runs for this many steps before it waits for the count-down, so that everything settles. */
const STEPS_BEFORE_START = 5;
/** Keys that jump or shoot elsewhere use the item in a race. */
const ITEM_KEYS: readonly number[] = [GameKey.UP, GameKey.JUMP, GameKey.SHOOT];

/** The view of a race. It decides what each step updates, shows one overlay at a time and ends the race. */
export class ViewTarmacDashNew extends GameView {
  /**
   * Fingers that were put down during the race or while it loaded, with their places. If a panel opens, lifting such a
   * finger doesn't click on it. The field is static because the view may be made again while fingers stay down.
   */
  private static readonly racingFingers = new Map<number, { readonly x: number; readonly y: number }>();

  private hud: HUDManagerWimbrel | null = null;
  private resultScreen: ScreenLevelClear | null = null;
  private pauseScreen: ScreenPause | null = null;
  private stepsBeforeStart = 0;
  private raceFinished = false;

  constructor() {
    super();
    this.id = ViewId.PLAY;
    this.retreatViewId = ViewId.LEVEL_SELECT;
    this.hasOwnMeter = true;
    this.isPlayed = true;
    GameApp.instance.gesture = new MyGesture();
    if (!GameManager.isViewRemade) ViewTarmacDashNew.racingFingers.clear();
    race.screens.openFirst(new ScreenLoading(this), !GameManager.isViewRemade);
  }

  override get inputOwner(): object {
    return race.screens.currentScreen ?? this;
  }

  override get isSteered(): boolean {
    return race.screens.isSteered;
  }

  override isHammeredAt(): boolean {
    return !race.screens.hasButtons;
  }

  /** Makes the HUD, whose images load behind the loading screen. */
  makeHud(): HUDManagerWimbrel {
    this.hud = new HUDManagerWimbrel();
    race.hud = this.hud;
    return this.hud;
  }

  makeOverlays(): void {
    this.resultScreen = new ScreenLevelClear(this);
    this.pauseScreen = new ScreenPause(this, {
      caption: `Level ${(LevelInfo.currentLevel?.index ?? 0) + 1}`,
      paint: paintMap,
      paintHud: (batch) => this.hud?.paintWithoutCountDown(batch),
      releaseControls,
      countDownAnew: () => this.hud?.countDownAnew() ?? false,
      restart: () => GameGlobals.requestViewChange(ViewId.PLAY),
      exit: () => GameGlobals.requestViewChange(ViewId.LEVEL_SELECT),
    });
  }

  override update(): void {
    const { hud } = this;
    const { screens } = race;
    // Release the controls only when an overlay opens. Keys that are held when it closes are meant for the kart.
    if (screens.screenChangePending && !screens.currentScreen) releaseControls();
    if (screens.screenChangePending && this.isLoading) this.takeThumbs();
    screens.applyPendingScreen();
    if (screens.currentScreen) {
      screens.currentScreen.updateScreen();
      return;
    }
    hud?.update();
    if (hud?.countDownEnded || this.stepsBeforeStart++ < STEPS_BEFORE_START) updateRace();
    if (isRaceOver()) this.finishRace();
    BigHealthBars.bigHealthBar?.update();
    BigHealthBars.bigHealthBarLeft?.update();
  }

  private finishRace(): void {
    this.raceFinished = true;
    race.screens.setPendingScreen(this.resultScreen);
  }

  private get isLoading(): boolean {
    return race.screens.currentScreen instanceof ScreenLoading;
  }

  /** Lets fingers that already lie on the buttons steer, now that the race begins and there is a kart. */
  private takeThumbs(): void {
    for (const [finger, { x, y }] of ViewTarmacDashNew.racingFingers) this.hud?.touchPressed(finger, x, y);
  }

  override paint(batch: Batch): void {
    const screen = race.screens.currentScreen;
    if (screen) screen.paintScreen(batch);
    else paintMap(batch);
  }

  override paintGUI(batch: Batch): void {
    const screen = race.screens.currentScreen;
    if (screen) {
      screen.paintScreenGUI(batch);
      return;
    }
    this.hud?.paint(batch);
    BigHealthBars.bigHealthBar?.paintBigBar(batch);
    BigHealthBars.bigHealthBarLeft?.paintBigBar(batch);
  }

  /** The overlay that receives keys and fingers. While a pause counts down, the kart receives them again. */
  private get listener(): Screen | null {
    return this.pauseScreen?.isCountingDown ? null : race.screens.currentScreen;
  }

  override keyPressed(key: number, player: number): void {
    const screen = this.listener;
    if (screen) screen.keyPressed(key);
    else if (ITEM_KEYS.includes(key)) {
      if (!race.screens.currentScreen) KeyboardController.keyPressed(player, GameKey.SHOOT);
    } else if (key === GameKey.RIGHT) race.steerRightHeld = true;
    else if (key === GameKey.LEFT) race.steerLeftHeld = true;
  }

  override keyReleased(key: number, player: number): void {
    const screen = this.listener;
    if (screen) {
      screen.keyReleased(key);
      return;
    }
    if (key === GameKey.RIGHT) race.steerRightHeld = false;
    if (key === GameKey.LEFT) race.steerLeftHeld = false;
    KeyboardController.keyReleased(player, key);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    const { hud } = this;
    const screen = this.listener;
    if (!screen || this.isLoading) ViewTarmacDashNew.racingFingers.set(pointer, { x, y });
    else ViewTarmacDashNew.racingFingers.delete(pointer);
    if (screen) screen.pointerPressed(pointer, x, y);
    else if (!hud?.touchPressed(pointer, x, y) && hud?.handlePauseButton(x, y)) this.onBackKey();
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    race.screens.currentScreen?.pointerDragged(pointer, x, y);
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    const screen = this.listener;
    const wasRacing = ViewTarmacDashNew.racingFingers.delete(pointer);
    if (screen && !wasRacing) screen.pointerReleased(pointer, x, y);
    else this.hud?.touchReleased(pointer, x, y);
  }

  override onBackKey(): void {
    const screen = race.screens.currentScreen;
    if (screen) {
      screen.onBackKey();
      return;
    }
    SoundRegistry.playSound(guiSound.click, false);
    this.pause();
  }

  override pause(): void {
    if (!race.screens.currentScreen) this.requestScreenChange(this.pauseScreen);
  }

  override resumeFromScreen(): void {
    race.screens.currentScreen?.resumeFromScreen();
  }

  override userSelection(code: number, choice: number, params: unknown): void {
    race.screens.currentScreen?.userSelection(code, choice, params);
  }

  /** Ignores requests between the finish and the next step, because they would replace the result board. */
  override requestScreenChange(screen: Screen | null): void {
    if (!this.raceFinished) race.screens.setPendingScreen(screen);
  }

  override deallocate(): void {
    attempt("ViewTarmacDashNew->deallocate", () => {
      Bitmap.disposePackages();
      SoundRegistry.disposeAll();
      MusicManager.reset();
      StaticDeallocator.deallocateAllStatics();
      SharedAssets.disposeAll();
    });
    GameManager.camera.setRotation(0);
    initRace();
  }
}
