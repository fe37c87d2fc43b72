import type { Texture } from "./Texture.ts";
import type { TextureRegion } from "./TextureRegion.ts";

const DEGREES = Math.PI / 180;

/** One for all sprites: whoever draws copies the corners at once. */
const corners = new Float32Array(20);

/** A region of a texture with the size at which it is drawn. */
export class Sprite implements TextureRegion {
  texture: Texture;
  u: number;
  v: number;
  u2: number;
  v2: number;
  regionWidth: number;
  regionHeight: number;
  width: number;
  height: number;

  constructor(region: TextureRegion) {
    this.texture = region.texture;
    this.u = region.u;
    this.v = region.v;
    this.u2 = region.u2;
    this.v2 = region.v2;
    this.regionWidth = region.regionWidth;
    this.regionHeight = region.regionHeight;
    this.width = region.regionWidth;
    this.height = region.regionHeight;
  }

  /**
   * Takes the rectangle at (x, y) of another region, in pixels from its top left corner. A negative size mirrors
   * the picture.
   */
  cutOut(whole: TextureRegion, x: number, y: number, width: number, height: number): void {
    const { texture } = whole;
    const left = Math.round(whole.u * texture.width) + x;
    const top = Math.round(whole.v * texture.height) + y;
    this.texture = texture;
    this.u = left / texture.width;
    this.v = top / texture.height;
    this.u2 = (left + width) / texture.width;
    this.v2 = (top + height) / texture.height;
    this.regionWidth = this.width = Math.abs(width);
    this.regionHeight = this.height = Math.abs(height);
  }

  /**
   * The corners as x, y, colour, u, v: top left, bottom left, bottom right, top right. (x, y) is the top left corner
   * before the sprite is turned (degrees, clockwise) and scaled about the origin, a point of the sprite. The array
   * holds good until the next sprite is placed.
   */
  place(
    x: number,
    y: number,
    originX: number,
    originY: number,
    rotation: number,
    scaleX: number,
    scaleY: number,
    color: number,
  ): Float32Array {
    const angle = rotation * DEGREES;
    const cos = rotation === 0 ? 1 : Math.cos(angle);
    const sin = rotation === 0 ? 0 : Math.sin(angle);
    const left = originX * scaleX;
    const top = originY * scaleY;
    const cornerX = x + originX - cos * left + sin * top;
    const cornerY = y + originY - sin * left - cos * top;
    const acrossX = cos * this.width * scaleX;
    const acrossY = sin * this.width * scaleX;
    const downX = -sin * this.height * scaleY;
    const downY = cos * this.height * scaleY;
    const { u, v, u2, v2 } = this;
    corners[0] = cornerX;
    corners[1] = cornerY;
    corners[2] = color;
    corners[3] = u;
    corners[4] = v;
    corners[5] = cornerX + downX;
    corners[6] = cornerY + downY;
    corners[7] = color;
    corners[8] = u;
    corners[9] = v2;
    corners[10] = cornerX + downX + acrossX;
    corners[11] = cornerY + downY + acrossY;
    corners[12] = color;
    corners[13] = u2;
    corners[14] = v2;
    corners[15] = cornerX + acrossX;
    corners[16] = cornerY + acrossY;
    corners[17] = color;
    corners[18] = u2;
    corners[19] = v;
    return corners;
  }
}
