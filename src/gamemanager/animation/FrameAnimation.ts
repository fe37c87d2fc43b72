import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SpriteFrame } from "../../platform/graphics/SpriteFrame.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { Animation } from "./Animation.ts";

interface Strip {
  readonly frames: readonly SpriteFrame[];
  /** How long each frame is shown. -1 means forever. */
  readonly frameMilliseconds: number;
}

/** Draws an object with strips of pictures, which change by the wall clock. */
export class FrameAnimation extends Animation {
  override loopCount = -1;
  private readonly strips: Strip[] = [];
  private frameIndex = 0;
  private frameStart = Clock.steady();

  /** Adds a strip. The first one gets the animation id 0, the next one 1, and so on. */
  addAnimation(frames: readonly SpriteFrame[], totalMilliseconds: number): void {
    this.strips.push({ frames, frameMilliseconds: Math.trunc(totalMilliseconds / frames.length) });
  }

  /** Adds a strip of loose pictures, which lasts half a second. */
  addAnimationFromBitmaps(images: readonly Bitmap[]): void {
    this.addAnimation(images.map(SpriteFrame.fromBitmap), 500);
  }

  getCurrentFrame(): SpriteFrame | null {
    return this.strips[this.currentAnimation]?.frames[this.frameIndex] ?? null;
  }

  override getWidth(): number {
    return this.getCurrentFrame()?.frameWidth ?? 0;
  }

  override getHeight(): number {
    return this.getCurrentFrame()?.frameHeight ?? 0;
  }

  override setAnimation(id: number, restart: boolean, loops: number): void {
    if (id !== this.currentAnimation || restart) {
      this.frameIndex = 0;
      this.loopCount = loops;
      this.frameStart = Clock.steady();
    }
    this.currentAnimation = id;
  }

  override setLoopCount(loops: number): void {
    this.loopCount = loops;
  }

  override advance(): void {
    this.updateFrame();
  }

  /** Moves on by one frame at most, however much time has passed. */
  override updateFrame(): void {
    const strip = this.strips[this.currentAnimation];
    if (!strip || this.loopCount === 0 || strip.frameMilliseconds === -1) return;
    const now = Clock.steady();
    const speed = this.owner?.timeScale ?? 1;
    if (now - this.frameStart <= strip.frameMilliseconds / speed) return;
    this.frameStart = now;
    this.frameIndex++;
    if (this.frameIndex < strip.frames.length) return;
    this.frameIndex = 0;
    if (this.loopCount === -1) return;
    this.loopCount--;
    if (this.loopCount === 0) this.owner?.animationStateComplete(this.currentAnimation);
  }

  /**
   * Keeps the pictures themselves, because other objects may share them. The code that has loaded them disposes of
   * them.
   */
  override deallocate(): void {
    this.strips.length = 0;
  }
}
