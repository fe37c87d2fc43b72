import { type Batch, VERTEX_FLOATS } from "./Batch.ts";
import { WHITE } from "./PackedColor.ts";
import type { Texture } from "./Texture.ts";
import type { TextureRegion } from "./TextureRegion.ts";

const DEGREES = Math.PI / 180;

/** All sprites share this array, because the caller copies the corners at once. */
const corners = new Float32Array(4 * VERTEX_FLOATS);

/** A region of a texture that can be moved, turned, scaled and tinted. */
export class Sprite implements TextureRegion {
  texture: Texture;
  /** (u, v) is the picture's top left corner in the texture, (u2, v2) its bottom right one. */
  u = 0;
  v = 0;
  u2 = 0;
  v2 = 0;
  // Browsers allocate memory for every fraction in a field that was once undefined, so these begin at 0.
  regionWidth = 0;
  regionHeight = 0;
  width = 0;
  height = 0;
  /** The top left corner, before the sprite is turned and scaled. */
  x = 0;
  y = 0;
  /** The sprite turns and scales about this point, measured from its top left corner. */
  originX = 0;
  originY = 0;
  /** Degrees clockwise. */
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  /** The colour, made with `packColor`. */
  color = WHITE;

  constructor(region: TextureRegion) {
    this.texture = region.texture;
    this.u = region.u;
    this.v = region.v;
    this.u2 = region.u2;
    this.v2 = region.v2;
    this.regionWidth = this.width = region.regionWidth;
    this.regionHeight = this.height = region.regionHeight;
  }

  /**
   * Takes the rectangle at (x, y) of another region, in pixels from its top left corner. A negative size mirrors the
   * picture.
   */
  cutOut(whole: TextureRegion, x: number, y: number, width: number, height: number): void {
    const { texture, u, v } = whole;
    const pixelWidth = (whole.u2 - u) / whole.regionWidth;
    const pixelHeight = (whole.v2 - v) / whole.regionHeight;
    this.texture = texture;
    this.u = u + x * pixelWidth;
    this.v = v + y * pixelHeight;
    this.u2 = u + (x + width) * pixelWidth;
    this.v2 = v + (y + height) * pixelHeight;
    this.regionWidth = this.width = Math.abs(width);
    this.regionHeight = this.height = Math.abs(height);
  }

  /** Takes the top left part of another region. Unless the part repeats, it ends where the region ends. */
  cutTopLeft(
    whole: TextureRegion,
    part: Readonly<{ rows: number; columns: number; repeats: boolean }>,
  ): void {
    const rows = part.repeats ? part.rows : Math.min(part.rows, whole.regionHeight);
    const columns = part.repeats ? part.columns : Math.min(part.columns, whole.regionWidth);
    this.texture = whole.texture;
    this.u = whole.u;
    this.v = whole.v;
    this.u2 = whole.u + ((whole.u2 - whole.u) * columns) / whole.regionWidth;
    this.v2 = whole.v + ((whole.v2 - whole.v) * rows) / whole.regionHeight;
    this.regionWidth = this.width = columns;
    this.regionHeight = this.height = rows;
  }

  /**
   * Returns the corners as x, y, colour, u, v, in the order top left, bottom left, bottom right, top right. The array
   * is valid until any sprite is asked again.
   */
  getCorners(): Float32Array {
    this.writeCorners(corners, 0, VERTEX_FLOATS);
    return corners;
  }

  /** Writes the corners into a list of vertices that begin `stride` floats apart. */
  writeCorners(vertices: Float32Array, first: number, stride: number): void {
    const { originX, originY, scaleX, scaleY, color, u, v, u2, v2 } = this;
    const angle = this.rotation * DEGREES;
    const cos = angle === 0 ? 1 : Math.cos(angle);
    const sin = angle === 0 ? 0 : Math.sin(angle);
    const x = this.x + originX - cos * originX * scaleX + sin * originY * scaleY;
    const y = this.y + originY - sin * originX * scaleX - cos * originY * scaleY;
    const width = this.width * scaleX;
    const height = this.height * scaleY;
    const acrossX = cos * width;
    const acrossY = sin * width;
    const downX = -sin * height;
    const downY = cos * height;
    let at = first;
    vertices[at] = x;
    vertices[at + 1] = y;
    vertices[at + 2] = color;
    vertices[at + 3] = u;
    vertices[at + 4] = v;
    at += stride;
    vertices[at] = x + downX;
    vertices[at + 1] = y + downY;
    vertices[at + 2] = color;
    vertices[at + 3] = u;
    vertices[at + 4] = v2;
    at += stride;
    vertices[at] = x + downX + acrossX;
    vertices[at + 1] = y + downY + acrossY;
    vertices[at + 2] = color;
    vertices[at + 3] = u2;
    vertices[at + 4] = v2;
    at += stride;
    vertices[at] = x + acrossX;
    vertices[at + 1] = y + acrossY;
    vertices[at + 2] = color;
    vertices[at + 3] = u2;
    vertices[at + 4] = v;
  }

  draw(batch: Batch): void {
    batch.drawSprite(this);
  }
}
