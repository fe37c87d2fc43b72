/*
 * Drives a flight whose level, overlays and sound share the state in the flight object. The
 * constructor opens a first overlay, and makeOverlays later fills in the others along with the
 * HUD. Each update applies a pending overlay, then either steps that overlay or runs the level,
 * the engine sound and the wait for the result. Input goes to the HUD or the overlay and, for most
 * events, to the steering as well, so fingers must be tracked across a change of overlay. On
 * leaving, deallocate clears the state that would outlive the view.
 */
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { CollisionManager } from "../../../gamemanager/collisions/CollisionManager.ts";
import { BigHealthBars } from "../../../gamemanager/entity/BigHealthBars.ts";
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { KeyboardController } from "../../../gamemanager/KeyboardController.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { TimeScales } from "../../../gamemanager/TimeScales.ts";
import { GameView } from "../../../gamemanager/views/GameView.ts";
import type { Screen } from "../../../gamemanager/views/Screen.ts";
import { StaticDeallocator } from "../../../gamemanager/views/StaticDeallocator.ts";
import { StaticInitializer } from "../../../gamemanager/views/StaticInitializer.ts";
import { attempt } from "../../../platform/attempt.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { GameKey } from "../../../platform/inputmapping/GameKey.ts";
import { InputToGameMapper } from "../../../platform/inputmapping/InputToGameMapper.ts";
import { AudioLevels } from "../../../platform/sound/AudioLevels.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { ScreenRedEffect } from "../../effects/ScreenRedEffect.ts";
import { playFireworks } from "../../flight/fireworks.ts";
import { flight, isWarned, requestScreen, restartLevel, showLevelClear } from "../../flight/flight.ts";
import { isInPlay, Steering } from "../../flight/Steering.ts";
import { updateGameplay } from "../../flight/updateGameplay.ts";
import { HUDManager } from "../../hud/HUDManager.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { isFirstFlight } from "../../levels/stories.ts";
import { PlayerQuery } from "../../player/PlayerQuery.ts";
import { tapRide } from "../../player/rides/tapRide.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { ask, CASH_DIALOG } from "../../screens/dialogs.ts";
import { FlightOverlay } from "../../screens/flight/FlightOverlay.ts";
import { ScreenBossFight } from "../../screens/flight/ScreenBossFight.ts";
import { ScreenCountDown } from "../../screens/flight/ScreenCountDown.ts";
import { ScreenFadeIn } from "../../screens/flight/ScreenFadeIn.ts";
import { ScreenFadeOut } from "../../screens/flight/ScreenFadeOut.ts";
import { ScreenGameOver } from "../../screens/flight/ScreenGameOver.ts";
import { ScreenLevelClear } from "../../screens/flight/ScreenLevelClear.ts";
import { ScreenLoading } from "../../screens/flight/ScreenLoading.ts";
import { ScreenQuickshopSteam } from "../../screens/flight/ScreenQuickshopSteam.ts";
import { ScreenReset } from "../../screens/flight/ScreenReset.ts";
import { ScreenSaveME } from "../../screens/flight/ScreenSaveME.ts";
import { ScreenTutorial } from "../../screens/flight/ScreenTutorial.ts";
import { ScreenWarning } from "../../screens/flight/ScreenWarning.ts";
import { leaveForShop } from "../../screens/leaveForShop.ts";
import { ScreenPause } from "../../screens/ScreenPause.ts";
import { gunTry } from "../../shop/gunTry.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { HeldSound } from "../../sound/flight/HeldSound.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { ViewBackStack } from "../../ViewBackStack.ts";

const QUIT_DIALOG = 2008;
/** How long fireworks start before the results. The last one has faded by then. */
const SECONDS_OF_FIREWORKS = 2;

/** A flight over a map of the toy army. It updates the level, and shows one overlay at a time. */
export class ViewGameplay extends GameView {
  /**
   * Open to subclasses: the gun try rests and resumes it around its own pause dialog.
   */
  protected readonly steering = new Steering();
  private readonly engine = new HeldSound();
  /**
   * Null until makeOverlays has run, so each use allows for a missing HUD while the first overlay
   * is shown.
   */
  private hud: HUDManager | null = null;
  /**
   * Fingers that touched the screen during the flight. If a panel opens while such a finger steers, lifting it clicks
   * nothing on the panel.
   */
  private readonly flyingFingers = new Set<number>();

  constructor() {
    super("ViewGameplay");
    this.id = ViewId.PLAY;
    this.hasOwnMeter = true;
    this.isPlayed = true;
    // Only a player who tries again at once starts from the checkpoint.
    if (GameManager.previousViewId !== ViewId.PLAY) flight.checkpointInfo = null;
    // The very first flight fades in instead of showing the loading screen, unless a gun is being
    // tried. The second argument below is false when the view is made again after it was already
    // opened once.
    const first = isFirstFlight() && !gunTry.triedGunName ? new ScreenFadeIn(this) : new ScreenLoading(this);
    flight.screens.openFirst(first, !GameManager.isViewRemade);
  }

  /**
   * The open overlay owns the input. Without one, the view does.
   */
  override get inputOwner(): object {
    return flight.screens.currentScreen ?? this;
  }

  override get isSteered(): boolean {
    return flight.screens.isSteered;
  }

  override isHammeredAt(): boolean {
    return !flight.screens.hasButtons;
  }

  /** Creates the overlays, while the loading picture covers the screen. */
  makeOverlays(): void {
    // The names are the keys under which the overlays are kept, and "pause" is the one pause()
    // requests, so a renamed key must change at its callers too. The HUD comes from makeHud, which
    // a subclass can override to get a different one.
    const { overlays } = flight;
    this.hud = this.makeHud();
    overlays.set("pause", new ScreenPause(this, this.makePausedGame()));
    overlays.set("quickShop", new ScreenQuickshopSteam(this));
    overlays.set("countDown", new ScreenCountDown(this));
    overlays.set("levelClear", new ScreenLevelClear(this));
    overlays.set("gameOver", new ScreenGameOver(this));
    overlays.set("saveMe", new ScreenSaveME(this));
    overlays.set("tutorial", new ScreenTutorial(this));
    overlays.set("warning", new ScreenWarning(this));
    overlays.set("fadeOut", new ScreenFadeOut(this));
    overlays.set("bossFight", new ScreenBossFight(this));
    overlays.set("reset", new ScreenReset(this));
    // Two separate effects, so that a hit and low health can be shown at the same time. Both are
    // updated in each step, even under an overlay.
    flight.damageEffect = new ScreenRedEffect(false);
    flight.lowHealthEffect = new ScreenRedEffect(true);
  }

  protected makeHud(): HUDManager {
    return new HUDManager();
  }

  /**
   * Lends the pause panel the flight's own functions. The caption is fixed when the overlays are
   * made and is empty without a current level.
   */
  private makePausedGame() {
    return {
      caption: LevelInfo.currentLevel?.displayName ?? "",
      vibrates: true,
      paint: (batch: Batch) => PolygonMap.currentMap?.paint(batch),
      paintHud: (batch: Batch) => this.paintHud(batch),
      releaseControls: () => this.steering.rest(),
      giveUp: ScoreManager.loseLevelCoins,
      restart: restartLevel,
      // The stack is popped when the player really leaves. Popping it while this object is built
      // would lose the view to return to.
      exit: () => GameGlobals.requestViewChange(ViewBackStack.pop()),
    };
  }

  override update(): void {
    TimeScales.updateTimeScaleEasing();
    // Applied before anything else looks at the current overlay, so the whole step works with one
    // and the same.
    this.changeScreen();
    flight.damageEffect?.update();
    flight.lowHealthEffect?.update();
    // With an overlay open, the method returns early: the level, the engine and the end timer
    // aren't stepped from here. An overlay that lets the flight go on has to see to that itself.
    if (flight.screens.currentScreen) {
      flight.screens.currentScreen.updateScreen();
      if (this.isHudShown) this.hud?.update();
      return;
    }
    updateGameplay();
    this.updateEngine();
    this.hud?.update();
    // Comes last, after the level has moved, so that an end timer started in this step is seen at
    // once.
    this.awaitResult();
  }

  private awaitResult(): void {
    const { levelEndTimer } = flight;
    const winner = PlayerQuery.current?.getMainPlayer();
    // Fireworks are asked for in each step of the last stretch: with 1.5 seconds left they play,
    // with 2.5 they don't yet. Without a main player there are none, but the timer still runs on
    // to the results.
    if (levelEndTimer.active && levelEndTimer.seconds < SECONDS_OF_FIREWORKS && winner) playFireworks(winner);
    if (!levelEndTimer.update(1)) return;
    // Switched off first, since pause() refuses to open the panel while the timer is active.
    levelEndTimer.deactivate();
    showLevelClear();
  }

  /** Plays the engine's quiet hum as long as the plane flies. */
  private updateEngine(): void {
    const pilot = PlayerQuery.current?.getMainPlayer();
    // The hum stops as soon as the plane is dying or the exit has begun, not when the view ends.
    // Start and stop are repeated in each step, and the update that follows them runs in either
    // case.
    if (pilot && !pilot.isDying() && !flight.levelExitStarted) this.engine.start(flightSounds.engine);
    else this.engine.stop();
    this.engine.update();
  }

  private changeScreen(): void {
    const { screens } = flight;
    if (!screens.screenChangePending) return;
    // Rests the steering before the new overlay takes over, so that a finger or key held in the
    // flight doesn't go on steering beneath it.
    this.steering.rest();
    screens.applyPendingScreen();
    // Under an overlay that halts play, the controls stay at rest. Where play goes on, the sounds
    // are let through again, the input mapper is told of the flight and the steering resumes.
    if (!isInPlay(screens.currentScreen)) return;
    AudioLevels.soundsBlocked = false;
    InputToGameMapper.isFlying = true;
    this.steering.resume();
  }

  override paint(batch: Batch): void {
    if (flight.screens.currentScreen) flight.screens.currentScreen.paintScreen(batch);
    else PolygonMap.currentMap?.paint(batch);
  }

  override paintGUI(batch: Batch): void {
    if (flight.screens.currentScreen) {
      flight.screens.currentScreen.paintScreenGUI(batch);
      if (this.isHudShown) this.paintHud(batch);
    } else {
      // While a camera object is active the HUD is hidden, but the map's overlays and the two red
      // effects are still painted.
      if (!CameraController.activeCameraObject) this.paintHud(batch);
      PolygonMap.currentMap?.paintOverlays();
      flight.damageEffect?.paint(batch);
      flight.lowHealthEffect?.paint(batch);
    }
    // Painted last in both cases, so it lies over the HUD and any overlay.
    CameraController.paintOverlay(batch);
  }

  /**
   * True in the free flight and under those flight overlays that ask for the HUD. Painting,
   * updates, presses and keys all depend on it, so a change here also moves where the input goes.
   */
  private get isHudShown(): boolean {
    const { currentScreen } = flight.screens;
    return !currentScreen || (currentScreen instanceof FlightOverlay && currentScreen.showsHud);
  }

  private paintHud(batch: Batch): void {
    KeyboardController.paint(batch);
    this.hud?.paint(batch);
    // The message is held back during a warning and once the exit has begun. The boss bars are
    // painted regardless.
    if (!flight.levelExitStarted && !isWarned()) flight.message?.paintWords(batch);
    BigHealthBars.bigHealthBar?.paintBigBar(batch);
    BigHealthBars.bigHealthBarLeft?.paintBigBar(batch);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    let isOnKey = false;
    // With the HUD visible, the press goes to it and not to the overlay, and the finger is noted
    // as one of the flight.
    if (this.isHudShown) {
      this.flyingFingers.add(pointer);
      isOnKey = this.hud?.pointerPressed(pointer, x, y) ?? false;
    } else {
      // Pointer numbers can come back. Without this, a number left over from the flight would
      // swallow the release of a new press on the panel.
      this.flyingFingers.delete(pointer);
      flight.screens.currentScreen?.pointerPressed(pointer, x, y);
    }
    // The steering hears of each press. The last argument is false for a press on a HUD key, which
    // tells it that this finger isn't meant for flying.
    this.steering.pointerPressed(pointer, x, y, !isOnKey);
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    flight.screens.currentScreen?.pointerDragged(pointer, x, y);
    this.steering.pointerDragged(pointer, x, y);
  }

  override mouseMoved(x: number, y: number): void {
    flight.screens.currentScreen?.mouseMoved(x, y);
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    if (this.steering.pointerReleased(pointer)) tapRide(x, y);
    // Forgets the finger and tells whether it belonged to the flight. Say finger 1 goes down in
    // flight and a panel opens before it lifts: this gives true, so the panel gets no release. A
    // finger put down on the panel gives false, and its release arrives there.
    const wasFlying = this.flyingFingers.delete(pointer);
    const { currentScreen } = flight.screens;
    // When the HUD answers true to the release, it counts as the back key. An overlay that shows
    // the HUD gets no release from a finger that was put down on the HUD.
    if (currentScreen && !wasFlying) currentScreen.pointerReleased(pointer, x, y);
    else if (this.isHudShown && this.hud?.pointerReleased(pointer, x, y)) this.onBackKey();
  }

  override keyPressed(key: number, player: number): void {
    // In test builds, the key 6 silences a scene until the camera returns to the player.
    if (key === GameKey.DIGIT_6 && CameraController.cameraOverride && !GameGlobals.releaseBuild) {
      AudioLevels.soundsBlocked = true;
      SoundRegistry.stopAll();
    }
    // Either the HUD or the overlay gets the key, but the steering gets it in both cases.
    if (this.isHudShown) this.hud?.keyPressed(key);
    else flight.screens.currentScreen?.keyPressed(key);
    this.steering.keyPressed(key, player);
  }

  override keyReleased(key: number, player: number): void {
    flight.screens.currentScreen?.keyReleased(key);
    this.steering.keyReleased(key, player);
  }

  override pause(): void {
    const { screens, levelEndTimer } = flight;
    // An overlay that lets the flight go on takes care of the pause itself. A warning ends first.
    if (screens.currentScreen && isInPlay(screens.currentScreen)) screens.currentScreen.onBackKey();
    else if (!screens.currentScreen && !screens.screenChangePending && !levelEndTimer.active)
      requestScreen("pause");
  }

  /**
   * An open overlay decides for itself what going back means. In the free flight it clicks and
   * calls pause(), so a subclass that overrides pause gets its own dialog from this key as well.
   */
  override onBackKey(): void {
    if (flight.screens.currentScreen) flight.screens.currentScreen.onBackKey();
    else {
      SoundRegistry.playSound(guiSound.click);
      this.pause();
    }
  }

  override requestScreenChange(screen: Screen | null): void {
    flight.screens.setPendingScreen(screen);
  }

  /**
   * Choice 0 of the cash dialog leads to the question whether to quit, except on the pause panel.
   * The overlay is told of each choice afterwards, including this one.
   */
  override userSelection(code: number, choice: number, params: unknown): void {
    // The pause panel leads to the shop itself.
    if (code === CASH_DIALOG && choice === 0 && !(flight.screens.currentScreen instanceof ScreenPause))
      askToQuit();
    flight.screens.currentScreen?.userSelection(code, choice, params);
  }

  override resumeFromScreen(): void {
    flight.screens.currentScreen?.resumeFromScreen();
  }

  override deallocate(): void {
    attempt("ViewGameplay->deallocate", () => {
      // The open overlay is released first, while the pictures and sounds it may use still exist.
      flight.screens.currentScreen?._deallocateClass();
      Bitmap.disposePackages();
      Bitmap.disposeRuntimeAtlases();
      SoundRegistry.disposeAll();
      MusicManager.reset();
      StaticDeallocator.deallocateAllStatics();
      // Slow motion and coins of this flight mustn't reach the next view.
      StaticInitializer.resetLevelStatics();
      InformationUnit.resetPriceMultipliers();
      SharedAssets.disposeAll();
    });
    // A scene may have been silenced and can't switch the sounds back on any more.
    AudioLevels.soundsBlocked = false;
    // Ends the collision area and the flying state, which are shared by all views and would
    // otherwise outlast this one.
    CollisionManager.area = null;
    InputToGameMapper.isFlying = false;
  }
}

function askToQuit(): void {
  // "Yes" is choice 0. The coins of this level are given up before the way to the shop starts; any
  // other choice changes nothing.
  const answer = (choice: number) => {
    if (choice !== 0) return;
    ScoreManager.loseLevelCoins();
    leaveForShop();
  };
  const question = "All your unsaved progress will be lost. Do you wish to quit?";
  ask("Quit?", question, ["Yes", "No"], answer, QUIT_DIALOG);
}
