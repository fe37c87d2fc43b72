import { VFX } from "../../gamemanager/animation/VFX.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { paintFigure } from "../../gamemanager/gui/figures.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { Screen } from "../../gamemanager/views/Screen.ts";
import { Transition } from "../../gamemanager/views/Transition.ts";
import { loadImage } from "../../newgameproject/assets/looseLoading.ts";
import { ViewId } from "../../newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../../newgameproject/levels/LevelInfo.ts";
import { registerGuiSounds } from "../../newgameproject/sound/guiSounds.ts";
import { MusicManager } from "../../newgameproject/sound/MusicManager.ts";
import { showScene } from "../../newgameproject/views/menuParts.ts";
import { Debug } from "../../platform/Debug.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { Booster } from "../garage/Booster.ts";
import { loadLevel, openLevel } from "../level/RaceLoader.ts";
import { race } from "../race.ts";
import { registerRaceSounds } from "../raceSounds.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { ViewTarmacDashNew } from "../ViewTarmacDashNew.ts";
import { reportLevel } from "./reportLevel.ts";

const FIRST_PLAYER = 1;
const BAR_Y = 648;
/** The full bar takes this much of its frame. */
const BAR_SHARE = 0.86;
/** So much of the bar stands for the files that are still on their way. */
const DOWNLOAD_SHARE = 0.8;
/** The part of the rest of its way that the bar grows in a step. */
const EASE = 0.1;
const FULL_ENOUGH = 2;
/** A screen that is much taller than it is wide. */
const TALL_SCREEN = 1.78;
const PICTURE_SHAPE = 1.77;
/** The scene is only shown at whole frames: between its last two, its rays jump back. */
const FRAMES_A_SECOND = 60;
const FRAME_MILLISECONDS = 1000 / FRAMES_A_SECOND;
/** The kart at the head of the bar: how far its middle lies above the filling, and how high and fast it bounces. */
const RIDER_LIFT = 24;
const RIDER_BOUNCE = 3;
const RIDER_PACE = 11;
/** It begins a little ahead and ends a little behind, so that it covers neither the star nor the flag. */
const RIDER_LEAD = 28;
const RIDER_WAY = 0.91;

/** Loads a race behind its picture, and opens it when the bar is full. */
export class ScreenLoading extends Screen {
  private static readonly tracks = new NumberPool([1, 2, 3, 4, 5, 6, 7, 8]);
  /** Steps in which the screen was still being uncovered. The bar makes up for them. */
  private static stepsBehind = 0;

  private picture = new Bitmap();
  private frame = new Bitmap();
  private fill = new Bitmap();
  private corner = new Bitmap();
  private rider = new Bitmap();
  private scene: GameSkeleton | null = null;
  private pictureHeight = 1;
  /** Length of the bar in pixels. */
  private progress = 0;
  private isPictureShown = false;
  private isLoaded = false;

  constructor(private readonly raceView: ViewTarmacDashNew) {
    super(400, raceView, "screenLoading");
  }

  override loadScreenAssets(): void {
    const hasTouch = GameManager.isAndroid || GameManager.isIOS;
    const { width, height } = GameApp.instance.launcher.canvas;
    this.picture = loadImage(`Images/GUI/Title/${hasTouch ? "loading" : "loadingDesktop"}.png`);
    this.frame = loadImage("Images/GUI/LoadingScreen/loadingbarframe.png");
    this.fill = loadImage("Images/GUI/LoadingScreen/loadingframefill.png");
    this.corner = loadImage("Images/GUI/LoadingScreen/leftCorner_fill.png");
    this.rider = loadImage("Images/GUI/LoadingScreen/LBplane.png");
    this.scene = showScene("Images/GUI/LoadingScreen/sunset");
    if (height / width > TALL_SCREEN) this.pictureHeight = height / width / PICTURE_SHAPE;
    this.scene?.skeleton.getRootBone()?.setScale(1, this.pictureHeight);
    // The screen is made anew when the files are here, and its bar goes on from where it was.
    if (GameManager.isViewRemade) this.progress = this.barWidth * DOWNLOAD_SHARE;
    else ScreenLoading.stepsBehind = 0;
  }

  private get barWidth(): number {
    return Math.trunc(this.frame.width * BAR_SHARE);
  }

  override updateScreen(): void {
    if (!this.isPictureShown) {
      this.isPictureShown = true;
      return;
    }
    // Loading holds up the frames, and would leave the last view standing on the screen.
    if (Transition.isRunning && !this.isLoaded) {
      ScreenLoading.stepsBehind++;
      return;
    }
    try {
      if (!this.isLoaded) this.load();
      if (this.isLoaded) this.fillBar();
    } catch (failure) {
      Debug.printException("ScreenLoading", failure);
      GameGlobals.announce("Road closed", "This race can't be opened right now. Please try another one.");
      GameGlobals.requestViewChange(ViewId.LEVEL_SELECT);
    }
  }

  private fillBar() {
    const steps = ScreenLoading.stepsBehind-- > 0 ? 2 : 1;
    this.progress += (this.barWidth - this.progress) * (1 - (1 - EASE) ** steps);
    if (this.progress > this.barWidth - FULL_ENOUGH) this.startRace();
  }

  private load() {
    const { currentLevel } = LevelInfo;
    if (!currentLevel) throw new Error("No level was chosen.");
    const level = openLevel(currentLevel);
    // Without a level, its files are on their way.
    if (!level) return;
    Booster.deactivateAll();
    this.raceView.makeReadOuts();
    registerSounds();
    loadLevel(level);
    prepareStart();
    this.isLoaded = true;
  }

  private startRace() {
    const { musicPath } = TarmacDashMap.getInstance();
    Transition.wipe();
    // The graphics card has room for this screen or for the overlays. The wipe's copy stands in while they are unpacked.
    this.freePictures();
    this.raceView.makeOverlays();
    sendLevelStartEvent();
    this.raceView.requestScreenChange(null);
    const path = musicPath ?? `audio/music/levelMusic${ScreenLoading.tracks.getNext()}.ogg`;
    MusicManager.playWithFadeIn(1, path, -1);
  }

  override paintScreenGUI(batch: Batch): void {
    const { picture, frame, fill, corner, rider, scene } = this;
    // By the clock: the screen takes no steps while it waits for files, and is made anew when they are here.
    const seconds = Math.round(Clock.steady() / FRAME_MILLISECONDS) / FRAMES_A_SECOND;
    const downloaded = this.barWidth * DOWNLOAD_SHARE * HTMLAssetsFilter.missedProgress;
    const progress = GameManager.waitsForFiles ? downloaded : this.progress;
    paintCentred(batch, picture, SCREEN_CENTER_X, SCREEN_CENTER_Y, 1, this.pictureHeight);
    if (scene) paintScene(batch, scene, seconds);
    paintCentred(batch, frame, SCREEN_CENTER_X, BAR_Y, 1, 1);
    const left = SCREEN_CENTER_X - frame.width / 2 + fill.width * 6 + 25;
    const middle = BAR_Y - 3;
    paintCentred(batch, fill, left + progress / 2, middle, progress / fill.width, 1);
    paintCentred(batch, corner, left - fill.width * 2 + corner.width / 2, middle, 1, 1);
    const bounce = RIDER_BOUNCE * Math.abs(Math.sin(seconds * RIDER_PACE));
    paintCentred(batch, rider, left + RIDER_LEAD + progress * RIDER_WAY, middle - RIDER_LIFT - bounce, 1, 1);
  }

  override onExit(): void {
    this.freePictures();
  }

  private freePictures() {
    for (const image of [this.picture, this.frame, this.fill, this.corner, this.rider]) Bitmap.dispose(image);
    this.scene?.dispose();
    this.scene = null;
  }

  override onEnter(): void {}
  override paintScreen(): void {}
  override keyPressed(): void {}
  override keyReleased(): void {}
  /** The files may be long on their way. */
  override onBackKey(): void {
    if (!this.isLoaded) GameGlobals.requestViewChange(ViewId.LEVEL_SELECT);
  }
  override pointerPressed(): void {}
  override pointerDragged(): void {}
  override pointerReleased(): void {}
  override userSelection(): void {}
}

const sendLevelStartEvent = () => reportLevel("Level_Start");

function prepareStart() {
  const { playerCar } = race;
  VFX.initVFXPool();
  KeyboardController.initControllers();
  if (playerCar) KeyboardController.assignListener(playerCar, FIRST_PLAYER);
}

function registerSounds() {
  registerGuiSounds();
  registerRaceSounds();
}

function paintScene(batch: Batch, scene: GameSkeleton, seconds: number) {
  scene.setAnimationTime(seconds % scene.getAnimationDuration());
  scene.state.apply(scene.skeleton);
  scene.skeleton.updateWorldTransform();
  paintFigure(batch, scene);
}

function paintCentred(batch: Batch, image: Bitmap, x: number, y: number, scaleX: number, scaleY: number) {
  const { width, height } = image;
  Bitmap.drawBitmapTransformed(
    batch,
    image,
    x - width / 2,
    y - height / 2,
    width / 2,
    height / 2,
    0,
    scaleX,
    scaleY,
    255,
    255,
    255,
    255,
  );
}
