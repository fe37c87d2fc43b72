import type { Texture } from "./Texture.ts";

/** A rectangle of a texture. Texture coordinates run from 0 to 1, v downwards. */
export interface TextureRegion {
  texture: Texture;
  u: number;
  v: number;
  u2: number;
  v2: number;
  /** Size in the page, in pixels. */
  regionWidth: number;
  regionHeight: number;
}

/** A region of an atlas page, which may have lost its empty rim when it was packed. */
export interface AtlasRegion extends TextureRegion {
  name: string;
  /** Empty rim on the left and at the bottom, in pixels. */
  offsetX: number;
  offsetY: number;
  /** Size after packing and before trimming. */
  packedWidth: number;
  packedHeight: number;
  originalWidth: number;
  originalHeight: number;
  /** Stored a quarter turn anticlockwise. */
  rotate: boolean;
}
