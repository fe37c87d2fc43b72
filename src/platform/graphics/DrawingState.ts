import type { Batch } from "./Batch.ts";
import type { DebugFont } from "./BitmapHost.ts";
import type { Picture } from "./drawingTypes.ts";
import type { Sprite } from "./Sprite.ts";
import type { Texture } from "./Texture.ts";

/** Sees what is drawn while a developer looks. */
export interface DrawInspector {
  imageDrawn(batch: Batch | null, bitmap: Picture, sprite: Sprite): void;
  /** `vertices` as they came, about (x, y); `moved` as they went to the batch. */
  polygonDrawn(
    batch: Batch,
    bitmap: Picture,
    vertices: Float32Array,
    moved: Float32Array,
    triangles: Uint16Array,
    x: number,
    y: number,
  ): void;
}

/** What all drawing operations share. */
export class DrawingState {
  /** A single white pixel: every rectangle and line is this image, stretched, turned and tinted. */
  static pixelBitmap: Picture | null = null;
  static debugFont: DebugFont | null = null;
  /** Outline and label every image that is drawn. */
  static debugBitmaps = false;
  /** Number of the next label; back to 0 at every frame. */
  static debugLabelCounter = 0;
  static inspector: DrawInspector | null = null;
  /** Screen pixels covered in this frame, and texture pixels read for it; counted on a developer's request. */
  static drawnArea = 0;
  static drawnTexels = 0;
  /** Gets what is drawn without a batch while the developer tools are on. */
  static capture: ((texture: Texture, corners: Float32Array) => void) | null = null;
}
