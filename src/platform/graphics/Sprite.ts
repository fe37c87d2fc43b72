import type { Batch } from "./Batch.ts";
import { packColor, WHITE } from "./PackedColor.ts";
import type { Texture } from "./Texture.ts";
import type { TextureRegion } from "./TextureRegion.ts";

const DEGREES = Math.PI / 180;

/** A tinted rectangle of a texture that can be moved, turned and scaled about its origin. */
export class Sprite implements TextureRegion {
  texture: Texture;
  u = 0;
  v = 0;
  u2 = 1;
  v2 = 1;
  regionWidth = 0;
  regionHeight = 0;

  /** Top left corner of the unturned, unscaled rectangle. */
  x = 0;
  y = 0;
  width = 0;
  height = 0;
  /** The point, from the top left corner, that stays where it is when the sprite turns or grows. */
  originX = 0;
  originY = 0;
  scaleX = 1;
  scaleY = 1;
  /** Made with `packColor`. */
  color = WHITE;

  private degrees = 0;
  private cos = 1;
  private sin = 0;
  private readonly vertices = new Float32Array(20);

  constructor(region: TextureRegion) {
    this.texture = region.texture;
    this.setRegion(region);
    this.width = this.regionWidth;
    this.height = this.regionHeight;
  }

  /** Takes the picture of a region; size and place stay. */
  setRegion(region: TextureRegion): void {
    this.texture = region.texture;
    this.u = region.u;
    this.v = region.v;
    this.u2 = region.u2;
    this.v2 = region.v2;
    this.regionWidth = region.regionWidth;
    this.regionHeight = region.regionHeight;
  }

  /** Takes a rectangle of a texture in its pixels. A negative size mirrors the picture. */
  setPixels(texture: Texture, x: number, y: number, width: number, height: number): void {
    this.texture = texture;
    this.u = x / texture.width;
    this.v = y / texture.height;
    this.u2 = (x + width) / texture.width;
    this.v2 = (y + height) / texture.height;
    this.regionWidth = Math.abs(width);
    this.regionHeight = Math.abs(height);
  }

  setSize(width: number, height: number): void {
    this.width = width;
    this.height = height;
  }

  /** Degrees, clockwise on the screen. */
  get rotation(): number {
    return this.degrees;
  }

  set rotation(degrees: number) {
    if (degrees === this.degrees) return;
    this.degrees = degrees;
    this.cos = Math.cos(degrees * DEGREES);
    this.sin = Math.sin(degrees * DEGREES);
  }

  /** Channels from 0 to 255. */
  setColor(red: number, green: number, blue: number, alpha: number): void {
    this.color = packColor(red, green, blue, alpha);
  }

  /** Mirrors the picture inside its rectangle. */
  flip(horizontally: boolean, vertically: boolean): void {
    if (horizontally) {
      const u = this.u;
      this.u = this.u2;
      this.u2 = u;
    }
    if (vertically) {
      const v = this.v;
      this.v = this.v2;
      this.v2 = v;
    }
  }

  /** The four corners as x, y, colour, u, v: top left, bottom left, bottom right, top right. Valid until the next call. */
  getVertices(): Float32Array {
    const { vertices, cos, sin, color } = this;
    const left = -this.originX * this.scaleX;
    const top = -this.originY * this.scaleY;
    const right = left + this.width * this.scaleX;
    const bottom = top + this.height * this.scaleY;
    const x = this.x + this.originX;
    const y = this.y + this.originY;
    vertices[0] = x + cos * left - sin * top;
    vertices[1] = y + sin * left + cos * top;
    vertices[2] = color;
    vertices[3] = this.u;
    vertices[4] = this.v;
    vertices[5] = x + cos * left - sin * bottom;
    vertices[6] = y + sin * left + cos * bottom;
    vertices[7] = color;
    vertices[8] = this.u;
    vertices[9] = this.v2;
    vertices[10] = x + cos * right - sin * bottom;
    vertices[11] = y + sin * right + cos * bottom;
    vertices[12] = color;
    vertices[13] = this.u2;
    vertices[14] = this.v2;
    vertices[15] = x + cos * right - sin * top;
    vertices[16] = y + sin * right + cos * top;
    vertices[17] = color;
    vertices[18] = this.u2;
    vertices[19] = this.v;
    return vertices;
  }

  draw(batch: Batch): void {
    batch.drawQuad(this.texture, this.getVertices());
  }
}
