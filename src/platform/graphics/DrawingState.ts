import type { Batch } from "./Batch.ts";
import type { Bitmap } from "./Bitmap.ts";
import type { DebugFont } from "./BitmapHost.ts";
import type { Texture } from "./Texture.ts";

/** What all drawing operations share. */
export class DrawingState {
  /** A single white pixel: every rectangle and line is this image, stretched, turned and tinted. */
  static pixelBitmap: Bitmap | null = null;
  static debugFont: DebugFont | null = null;
  /** While a developer wants to see the images' outlines: draws one around the four corners (x, y, 3 more). */
  static outline: ((batch: Batch, path: string, x: number, y: number, corners: Float32Array) => void) | null =
    null;
  /** Number of the next label; back to 0 at every frame. */
  static debugLabelCounter = 0;
  /** Screen pixels covered in this frame, and texture pixels read for it. Counted while a developer looks. */
  static drawnArea = 0;
  static drawnTexels = 0;
  /** Takes what is drawn without a batch while the developer tools are on. */
  static capture: ((texture: Texture, vertices: Float32Array) => void) | null = null;
}
