import type { Bitmap } from "../../platform/graphics/Bitmap.ts";

/** One glyph of a font. */
export interface FontSprite {
  readonly image: Bitmap;
  /** How far the pen moves after the glyph, in pixels at scale 1. */
  readonly advance: number;
  readonly yOffset: number;
}
