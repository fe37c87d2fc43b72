import type { Batch } from "./Batch.ts";
import type { DebugFont } from "./BitmapHost.ts";
import type { Picture } from "./drawingTypes.ts";
import type { Sprite } from "./Sprite.ts";
import type { Texture } from "./Texture.ts";

/** Receives everything that is drawn while a developer inspects it. */
export interface DrawInspector {
  imageDrawn(batch: Batch | null, bitmap: Picture, sprite: Sprite): void;
  /** `vertices` are the original ones, relative to (x, y). `moved` are those that went to the batch. */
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

/** The state that all drawing functions share. */
export class DrawingState {
  /** A single white pixel. Every rectangle and line is this image, stretched, turned and tinted. */
  static pixelBitmap: Picture | null = null;
  static debugFont: DebugFont | null = null;
  /** True if every drawn image gets an outline and a label. */
  static debugBitmaps = false;
  /** The number of the next label. It returns to 0 in every frame. */
  static debugLabelCounter = 0;
  static inspector: DrawInspector | null = null;
  /**
   * The screen pixels covered in this frame, and the texture pixels read for them. They are counted only on a
   * developer's request.
   */
  static drawnArea = 0;
  static drawnTexels = 0;
  /** Receives what is drawn without a batch, while the developer tools are on. */
  static capture: ((texture: Texture, corners: Float32Array) => void) | null = null;
}
