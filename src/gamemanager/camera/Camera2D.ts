import { OrthographicCamera } from "../../platform/graphics/OrthographicCamera.ts";
import { StretchViewport } from "../../platform/graphics/StretchViewport.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import type { CameraLink } from "../../platform/page/GameLink.ts";
import { CamShakeSkeleton } from "./CamShakeSkeleton.ts";
import { CamTranslateShake } from "./CamTranslateShake.ts";
import { cameraView } from "./cameraView.ts";

/**
 * The camera of the world, which can zoom, turn and shake about the middle of the screen, and the fixed camera of the
 * GUI. Neither scrolls: whatever scrolls subtracts a camera point of its own.
 */
export class Camera2D implements CameraLink {
  readonly worldCamera = new OrthographicCamera(SCREEN_WIDTH, SCREEN_HEIGHT);
  readonly guiCamera = new OrthographicCamera(SCREEN_WIDTH, SCREEN_HEIGHT);
  readonly worldViewport = new StretchViewport(SCREEN_WIDTH, SCREEN_HEIGHT, this.worldCamera);
  readonly guiViewport = new StretchViewport(SCREEN_WIDTH, SCREEN_HEIGHT, this.guiCamera);
  readonly translateShake = new CamTranslateShake();
  readonly skeletonShake: CamShakeSkeleton;
  /** Degrees. */
  rotation = 0;
  /** At 2, half as much of the world is visible, at twice the size. */
  scale = 1;

  constructor(skeletonShake = new CamShakeSkeleton()) {
    this.skeletonShake = skeletonShake;
  }

  get worldMatrix(): Float32Array {
    return this.worldCamera.combined;
  }

  get guiMatrix(): Float32Array {
    return this.guiCamera.combined;
  }

  setScale(scale: number): void {
    if (scale === this.scale) return;
    this.scale = scale;
    cameraView.zoom = scale;
    this.placeWorldCamera();
  }

  /** Turns the camera to this angle, counted from upright. */
  setRotation(degrees: number): void {
    this.rotation = degrees;
    this.placeWorldCamera();
  }

  resize(surfaceWidth: number, surfaceHeight: number): void {
    this.worldViewport.update(surfaceWidth, surfaceHeight, true);
    this.guiViewport.update(surfaceWidth, surfaceHeight, true);
    this.placeWorldCamera();
  }

  unproject(point: { x: number; y: number }): void {
    this.guiViewport.unproject(point);
  }

  updateShakes(): void {
    if (!this.translateShake.active && !this.skeletonShake.active) return;
    this.translateShake.update();
    this.skeletonShake.update();
    this.placeWorldCamera();
  }

  /**
   * Places the camera. Shakes are only added as offsets, so that the camera is exactly in its place again when they
   * end.
   */
  private placeWorldCamera(): void {
    const { worldCamera, translateShake, skeletonShake } = this;
    worldCamera.position.x = SCREEN_WIDTH / 2 + skeletonShake.offsetX;
    worldCamera.position.y = SCREEN_HEIGHT / 2 + skeletonShake.offsetY + translateShake.offset;
    worldCamera.rotation = skeletonShake.turn - this.rotation;
    worldCamera.zoom = 1 / (this.scale * skeletonShake.scale);
    worldCamera.update();
  }
}
