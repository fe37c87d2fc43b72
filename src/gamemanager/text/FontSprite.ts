import type { Bitmap } from "../../platform/graphics/Bitmap.ts";

/** One letter of a font. */
export interface FontSprite {
  readonly image: Bitmap;
  /** The distance to the next letter, in pixels at scale 1. */
  readonly advance: number;
  readonly yOffset: number;
}
