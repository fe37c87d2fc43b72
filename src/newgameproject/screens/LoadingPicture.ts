import { GameManager } from "../../gamemanager/GameManager.ts";
import { paintFigure } from "../../gamemanager/gui/figures.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { loadImage } from "../assets/looseLoading.ts";
import { showScene } from "./screenParts.ts";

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
/** What rides at the head of the bar: how far its middle lies above the filling, and how high and fast it bounces. */
const RIDER_LIFT = 24;
const RIDER_BOUNCE = 3;
const RIDER_PACE = 11;
/** It begins a little ahead and ends a little behind, so that it covers neither the star nor the flag. */
const RIDER_LEAD = 28;
const RIDER_WAY = 0.91;

/** What is seen of a kind of level while it loads. */
export interface LoadingLook {
  /** Lies behind the scene, if that doesn't fill the screen. */
  readonly picture?: string;
  readonly scene: string;
  /** A part of the scene that shows what to press, if this device has that. */
  readonly controls?: string | null;
  /** At the head of the bar. */
  readonly rider: string;
}

/** The picture that hides how a level is loaded, and the bar that tells how far it is. */
export class LoadingPicture {
  private readonly picture: Bitmap | null;
  private readonly frame = loadImage("Images/GUI/LoadingScreen/loadingbarframe.png");
  private readonly fill = loadImage("Images/GUI/LoadingScreen/loadingframefill.png");
  private readonly corner = loadImage("Images/GUI/LoadingScreen/leftCorner_fill.png");
  private readonly rider: Bitmap;
  private scene: GameSkeleton | null;
  private readonly barWidth = Math.trunc(this.frame.width * BAR_SHARE);
  private readonly pictureHeight: number;
  /** Length of the bar in pixels. */
  private progress = 0;

  constructor({ scene, rider, picture, controls }: LoadingLook) {
    const { width, height } = GameApp.instance.launcher.canvas;
    this.picture = picture === undefined ? null : loadImage(picture);
    this.rider = loadImage(rider);
    this.scene = showScene(scene);
    if (controls) this.scene?.showPart(controls, controls);
    this.pictureHeight = height / width > TALL_SCREEN ? height / width / PICTURE_SHAPE : 1;
    this.scene?.skeleton.getRootBone()?.setScale(1, this.pictureHeight);
    // The screen is made anew when the files are here, and its bar goes on from where it was.
    if (GameManager.isViewRemade) this.progress = this.barWidth * DOWNLOAD_SHARE;
  }

  get isFull(): boolean {
    return this.progress > this.barWidth - FULL_ENOUGH;
  }

  /** Lets the bar grow; by several steps at once if it has something to make up for. */
  fillBar(steps = 1): void {
    this.progress += (this.barWidth - this.progress) * (1 - (1 - EASE) ** steps);
  }

  paint(batch: Batch): void {
    const { picture, frame, fill, corner, rider, scene } = this;
    // By the clock: the screen takes no steps while it waits for files, and is made anew when they are here.
    const seconds = Math.round(Clock.steady() / FRAME_MILLISECONDS) / FRAMES_A_SECOND;
    const downloaded = this.barWidth * DOWNLOAD_SHARE * HTMLAssetsFilter.missedProgress;
    const progress = GameManager.waitsForFiles ? downloaded : this.progress;
    if (picture) paintCentred(batch, picture, SCREEN_CENTER_X, SCREEN_CENTER_Y, 1, this.pictureHeight);
    if (scene) paintScene(batch, scene, seconds);
    paintCentred(batch, frame, SCREEN_CENTER_X, BAR_Y, 1, 1);
    const left = SCREEN_CENTER_X - frame.width / 2 + fill.width * 6 + 25;
    const middle = BAR_Y - 3;
    paintCentred(batch, fill, left + progress / 2, middle, progress / fill.width, 1);
    paintCentred(batch, corner, left - fill.width * 2 + corner.width / 2, middle, 1, 1);
    const bounce = RIDER_BOUNCE * Math.abs(Math.sin(seconds * RIDER_PACE));
    paintCentred(batch, rider, left + RIDER_LEAD + progress * RIDER_WAY, middle - RIDER_LIFT - bounce, 1, 1);
  }

  dispose(): void {
    for (const image of [this.picture, this.frame, this.fill, this.corner, this.rider])
      if (image) Bitmap.dispose(image);
    this.scene?.dispose();
    this.scene = null;
  }
}

function paintScene(batch: Batch, scene: GameSkeleton, seconds: number) {
  scene.setAnimationTime(seconds % scene.getAnimationDuration());
  scene.state.apply(scene.skeleton);
  scene.skeleton.updateWorldTransform();
  paintFigure(batch, scene);
}

function paintCentred(batch: Batch, image: Bitmap, x: number, y: number, scaleX: number, scaleY: number) {
  const [halfWidth, halfHeight] = [image.width / 2, image.height / 2];
  const [left, top] = [x - halfWidth, y - halfHeight];
  Bitmap.drawBitmapScaleAlpha(batch, image, left, top, halfWidth, halfHeight, scaleX, scaleY, 255);
}
