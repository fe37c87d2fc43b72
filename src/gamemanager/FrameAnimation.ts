import type { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { SpriteFrame } from "../platform/graphics/SpriteFrame.ts";
import { Animation } from "./Animation.ts";

/** An object drawn by strips of pictures that change by the wall clock. */
export class FrameAnimation extends Animation {
  override strips: SpriteFrame[][] = [];

  /** Adds a strip; its place in the order of addition is the animation's id. */
  addAnimation(_frames: SpriteFrame[], _totalMilliseconds: number): void {}
  addAnimationFromBitmaps(_images: readonly Bitmap[]): void {}
  getCurrentFrame(): SpriteFrame | null {
    return null;
  }

  override getWidth(): number {
    return 0;
  }
  override getHeight(): number {
    return 0;
  }
  override setAnimation(_id: number, _restart: boolean, _loops: number): void {}
  override setLoopCount(_loops: number): void {}
  override updateFrame(): void {}
  override deallocate(): void {}
}
