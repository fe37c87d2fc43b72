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
/** The length of the full bar, as a part of its frame. */
const BAR_SHARE = 0.86;
/** The part of the bar that stands for files that are still loading. */
const DOWNLOAD_SHARE = 0.8;
/** The part of its remaining way that the bar grows in each step. */
const EASE = 0.1;
const FULL_ENOUGH = 2;
/** The height of a tall screen, in widths. On taller ones, the picture is stretched. */
const TALL_SCREEN = 1.78;
const PICTURE_SHAPE = 1.77;
/** The scene only shows whole frames, because its rays jump back between the last frame and the first. */
const FRAMES_A_SECOND = 60;
const FRAME_MILLISECONDS = 1000 / FRAMES_A_SECOND;
/** The rider at the head of the bar: how high it is above the bar, and how high and fast it bounces. */
const RIDER_LIFT = 24;
const RIDER_BOUNCE = 3;
const RIDER_PACE = 11;
/**
 * The rider starts a little ahead of the bar and ends a little behind it, so that it covers neither the star nor the
 * flag.
 */
const RIDER_LEAD = 28;
const RIDER_WAY = 0.91;

/** What the player sees while a level of this kind loads. */
export interface LoadingLook {
  /** A picture behind the scene, for scenes that don't fill the screen. */
  readonly picture?: string;
  readonly scene: string;
  /** A part of the scene that shows the controls, if there is one for this device. */
  readonly controls?: string | null;
  /** The picture at the head of the bar. */
  readonly rider: string;
}

/** The picture that covers the screen while a level loads, with a bar that shows the progress. */
export class LoadingPicture {
  private readonly picture: Bitmap | null;
  private readonly frame = loadImage("Images/GUI/LoadingScreen/loadingbarframe.png");
  private readonly fill = loadImage("Images/GUI/LoadingScreen/loadingframefill.png");
  private readonly corner = loadImage("Images/GUI/LoadingScreen/leftCorner_fill.png");
  private readonly rider: Bitmap;
  private scene: GameSkeleton | null;
  private readonly barWidth = Math.trunc(this.frame.width * BAR_SHARE);
  private readonly pictureHeight: number;
  /** The length of the bar in pixels. */
  private progress = 0;

  constructor({ scene, rider, picture, controls }: LoadingLook) {
    const { width, height } = GameApp.instance.launcher.canvas;
    this.picture = picture === undefined ? null : loadImage(picture);
    this.rider = loadImage(rider);
    this.scene = showScene(scene);
    if (controls) this.scene?.showPart(controls, controls);
    this.pictureHeight = height / width > TALL_SCREEN ? height / width / PICTURE_SHAPE : 1;
    this.scene?.skeleton.getRootBone()?.setScale(1, this.pictureHeight);
    // The screen is created again when the files have loaded, so its bar goes on from where it was.
    if (GameManager.isViewRemade) this.progress = this.barWidth * DOWNLOAD_SHARE;
  }

  get isFull(): boolean {
    return this.progress > this.barWidth - FULL_ENOUGH;
  }

  /** Makes the bar longer. `steps` is more than one if it has to catch up. */
  fillBar(steps = 1): void {
    this.progress += (this.barWidth - this.progress) * (1 - (1 - EASE) ** steps);
  }

  paint(batch: Batch): void {
    const { picture, frame, fill, corner, rider, scene } = this;
    // Use the clock, because the screen takes no steps while it waits for files.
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
