import type { Batch } from "./Batch.ts";
import type { Picture } from "./drawingTypes.ts";

/** The font for the developers' texts. */
export interface DebugFont {
  readonly lineHeight: number;
  getStringWidth(text: string): number;
  drawString(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    red: number,
    green: number,
    blue: number,
    alpha: number,
    scaleX: number,
    scaleY: number,
  ): void;
  drawStringTinted(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    red: number,
    green: number,
    blue: number,
    alpha: number,
    scale: number,
  ): void;
  drawStringRotated(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    red: number,
    green: number,
    alpha: number,
    scale: number,
    angle: number,
  ): void;
}

/** What images need from higher layers. Each file there fills in its own entry when it is loaded. */
export const bitmapHost = {
  /** Reads "<path>.sprites" and "<path>.png". */
  loadFont: null as ((path: string) => DebugFont) | null,
  /** Reports every image and atlas to the memory tracker, which disposes of some of them at the next change of view. */
  trackBitmap(_bitmap: Picture): void {},
  trackDisposable: (_disposable: { dispose(): void }): void => {},
  /** Returns the zoom of the world camera, with which outlines keep their thickness. */
  getCameraZoom: (): number => 1,
  getCurrentLevelIndex: (): number => 0,
  /** Returns the number of the atlas package that belongs to a level. */
  getLevelPackage: (_levelIndex: number): number => 0,
};
