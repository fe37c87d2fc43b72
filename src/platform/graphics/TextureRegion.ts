import type { Texture } from "./Texture.ts";

/** A rectangle of a texture. Texture coordinates go from 0 to 1, with v going down. */
export interface TextureRegion {
  texture: Texture;
  u: number;
  v: number;
  u2: number;
  v2: number;
  /** The size on the page, in pixels. */
  regionWidth: number;
  regionHeight: number;
}

/** A region of an atlas page. Its empty edges may have been trimmed off when it was packed. */
export interface AtlasRegion extends TextureRegion {
  name: string;
  /** The width trimmed off the left and the height trimmed off the bottom, in pixels. */
  offsetX: number;
  offsetY: number;
  /** The size on the page, and the size before trimming. */
  packedWidth: number;
  packedHeight: number;
  originalWidth: number;
  originalHeight: number;
  /** True if the picture is stored with a quarter turn anticlockwise. */
  rotate: boolean;
}
