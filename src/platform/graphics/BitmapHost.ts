import type { Batch } from "./Batch.ts";
import type { Picture } from "./drawingTypes.ts";

/** The font of the developers' texts. */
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

/** What images ask of the floors above. Each owner fills in its own entry when its file is loaded. */
export const bitmapHost = {
  /** Reads "<path>.sprites" and "<path>.png". */
  loadFont: null as ((path: string) => DebugFont) | null,
  /** Every image and atlas is shown to the memory tracker, which disposes some of them at the next view change. */
  trackBitmap(_bitmap: Picture): void {},
  trackDisposable: (_disposable: { dispose(): void }): void => {},
  /** Zoom of the world camera: outlines keep their thickness. */
  getCameraZoom: (): number => 1,
  getCurrentLevelIndex: (): number => 0,
  /** Number of the atlas package that was made for a level. */
  getLevelPackage: (_levelIndex: number): number => 0,
};
