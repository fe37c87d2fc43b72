/*
 * Draws textured quads and triangles with canvas operations, and records how far they reach. Both
 * kinds are reduced to three corners, from which one transform from picture pixels to drawing
 * units is worked out. The measured edges are extended first; then, if there is a context, the
 * picture is tinted, blended and drawn through that transform. The blend factors stay in force
 * until they are set again. The edges are never reset, so a separate measurement needs a new
 * batch.
 */
import { type Canvas, createCanvas, Path2D, type SKRSContext2D } from "@napi-rs/canvas";
import {
  type Batch,
  type Quad,
  type ShaderName,
  VERTEX_FLOATS,
} from "../../../src/platform/graphics/Batch.ts";
import type { Texture } from "../../../src/platform/graphics/Texture.ts";
import { type Area, type Pixels, paintedArea } from "../pictures/paintPicture.ts";
import { toCanvas } from "./drawSheet.ts";

/** A picture that the game's code treats as a texture on the graphics card. */
export class CanvasTexture implements Texture {
  unit = 0;
  readonly width: number;
  readonly height: number;
  private picture: Canvas | null = null;
  private usedArea: Area | null = null;
  private readonly tinted = new Map<number, Canvas>();

  constructor(
    readonly name: string,
    private readonly pixels: Pixels,
  ) {
    this.width = pixels.width;
    this.height = pixels.height;
  }

  get canvas(): Canvas {
    // Made on first use, so a batch that only measures never creates a canvas.
    this.picture ??= toCanvas(this.pixels);
    return this.picture;
  }

  /** The part of the picture that is painted. */
  get area(): Area {
    this.usedArea ??= paintedArea(this.pixels) ?? { left: 0, top: 0, right: this.width, bottom: this.height };
    return this.usedArea;
  }

  /** Returns the picture multiplied with a colour, 0xbbggrr. */
  tint(colour: number): Canvas {
    // White changes nothing, so the picture itself is returned. Other colours are kept in a map,
    // so callers share these canvases and must not draw on them.
    if (colour === 0xffffff) return this.canvas;
    let canvas = this.tinted.get(colour);
    if (!canvas) {
      canvas = createCanvas(this.width, this.height);
      const context = canvas.getContext("2d");
      context.drawImage(this.canvas, 0, 0);
      context.globalCompositeOperation = "multiply";
      context.fillStyle = `rgb(${colour & 255}, ${(colour >> 8) & 255}, ${colour >> 16})`;
      context.fillRect(0, 0, this.width, this.height);
      // The filled rectangle has also coloured the transparent parts. Drawing the picture once
      // more in this mode cuts the result back to the picture's own alpha.
      context.globalCompositeOperation = "destination-in";
      context.drawImage(this.canvas, 0, 0);
      this.tinted.set(colour, canvas);
    }
    return canvas;
  }

  setFilter(): void {}
  setWrap(): void {}
  retain(): void {}
  release(): void {}
  dispose(): void {}
}

/** The canvas operations for the blend factors of the graphics card. */
const BLENDS: Readonly<Record<string, GlobalCompositeOperation>> = {
  "770,771": "source-over",
  "770,1": "lighter",
  "774,771": "multiply",
  "1,769": "screen",
};

interface Corner {
  readonly x: number;
  readonly y: number;
  /** The place in the picture, in pixels. */
  readonly u: number;
  readonly v: number;
}

/**
 * Both arrays share the same four bytes, so a colour packed into a float can be read as an
 * integer, 0xaabbggrr.
 */
const colourBits = new Float32Array(1);
const colourNumber = new Uint32Array(colourBits.buffer);

/** Lets the game's code draw on a canvas, without a graphics card. */
export class CanvasBatch implements Batch {
  renderCalls = 0;
  /** The edges of everything drawn so far. */
  left = Number.POSITIVE_INFINITY;
  top = Number.POSITIVE_INFINITY;
  right = Number.NEGATIVE_INFINITY;
  bottom = Number.NEGATIVE_INFINITY;
  private source = 770;
  private destination = 771;

  /** Without a context, the batch only measures. */
  constructor(private readonly context: SKRSContext2D | null) {}

  startFrame(): void {}
  begin(): void {}
  end(): void {}
  flush(): void {}
  setProjection(): void {}
  setShader(): void {}

  getShader(): ShaderName {
    return "default";
  }

  setBlendFunction(source: number, destination: number): void {
    this.source = source;
    this.destination = destination;
  }

  drawSprite(sprite: Quad): void {
    this.drawQuad(sprite.texture, sprite.getCorners());
  }

  drawQuad(texture: Texture, vertices: Float32Array): void {
    // Three corners are enough to fix the transform, so the fourth is ignored. The colour of the
    // first corner, at index 2, counts for the whole quad.
    const corners = [0, 1, 2].map((index) => corner(texture, vertices, index));
    this.draw(texture, corners, vertices[2] ?? 0, false);
  }

  drawTriangles(
    texture: Texture,
    vertices: Float32Array,
    _vertexFloats: number,
    triangles: Uint16Array,
    indexCount: number,
  ): void {
    for (let at = 0; at < indexCount; at += 3) {
      const corners = [...triangles.subarray(at, at + 3)].map((index) => corner(texture, vertices, index));
      // The triangle takes the colour of its first corner. Colours aren't blended between corners.
      this.draw(texture, corners, vertices[(triangles[at] ?? 0) * VERTEX_FLOATS + 2] ?? 0, true);
    }
  }

  private measure(points: readonly { readonly x: number; readonly y: number }[]): void {
    for (const { x, y } of points) {
      this.left = Math.min(this.left, x);
      this.right = Math.max(this.right, x);
      this.top = Math.min(this.top, y);
      this.bottom = Math.max(this.bottom, y);
    }
  }

  /** Draws the picture so that three of its corners are at the given places. */
  private draw(texture: Texture, corners: readonly Corner[], colour: number, isTriangle: boolean): void {
    colourBits[0] = colour;
    const bits = colourNumber[0] ?? 0;
    // An alpha byte of 254 already counts as opaque; 255 gives slightly more than 1 and is capped
    // below.
    const alpha = (bits >>> 24) / 254;
    const [p, q, r] = corners;
    if (alpha === 0 || !p || !q || !r) return;
    if (!(texture instanceof CanvasTexture)) return;
    const area = (q.u - p.u) * (r.v - p.v) - (r.u - p.u) * (q.v - p.v);
    // The three corners lie on one line in the picture, so there is no transform, and the
    // divisions below would be by zero.
    if (area === 0) return;
    // The change of a coordinate for each picture pixel to the right; `across` does the same
    // downwards. With u, v at (0, 0), (100, 0), (100, 50) and x at 10, 210, 210, `area` is 5000,
    // so `along` gives 200 * 50 / 5000 = 2 and `across` gives 0.
    const along = (from: number, second: number, third: number) =>
      ((second - from) * (r.v - p.v) - (third - from) * (q.v - p.v)) / area;
    const across = (from: number, second: number, third: number) =>
      ((third - from) * (q.u - p.u) - (second - from) * (r.u - p.u)) / area;
    const [a, b] = [along(p.x, q.x, r.x), along(p.y, q.y, r.y)];
    const [c, d] = [across(p.x, q.x, r.x), across(p.y, q.y, r.y)];
    const [x, y] = [p.x - a * p.u - c * p.v, p.y - b * p.u - d * p.v];
    // A triangle counts with its corners, a quad only with the painted part of its picture, so
    // transparent margins don't widen the edges. This comes before the check for a context,
    // because measuring must work without one.
    if (isTriangle) this.measure(corners);
    else {
      const { left, top, right, bottom } = texture.area;
      const place = (u: number, v: number) => ({ x: a * u + c * v + x, y: b * u + d * v + y });
      this.measure([place(left, top), place(right, top), place(left, bottom), place(right, bottom)]);
    }
    const { context } = this;
    if (!context) return;
    context.save();
    // The corners are in drawing units, so the clip has to be set before the transform to picture
    // pixels. Quads aren't clipped: they show the whole picture.
    if (isTriangle) context.clip(widened(corners));
    context.globalAlpha *= Math.min(1, alpha);
    context.globalCompositeOperation = BLENDS[`${this.source},${this.destination}`] ?? "source-over";
    context.transform(a, b, c, d, x, y);
    context.drawImage(texture.tint(bits & 0xffffff), 0, 0);
    context.restore();
  }
}

function corner(texture: Texture, vertices: Float32Array, index: number): Corner {
  const [x = 0, y = 0, , u = 0, v = 0] = vertices.subarray(
    index * VERTEX_FLOATS,
    (index + 1) * VERTEX_FLOATS,
  );
  return { x, y, u: u * texture.width, v: v * texture.height };
}

/** Returns a shape that is a little larger than its corners, so that no gap shows between neighbours. */
function widened(corners: readonly Corner[]): Path2D {
  const middleX = corners.reduce((sum, { x }) => sum + x, 0) / corners.length;
  const middleY = corners.reduce((sum, { y }) => sum + y, 0) / corners.length;
  const path = new Path2D();
  for (const { x, y } of corners) {
    // A corner exactly in the middle has distance 0, and 1 avoids dividing by it. Other corners
    // move outwards by half a unit: at distance 10 the factor is 1.05, which gives 10.5.
    const distance = Math.hypot(x - middleX, y - middleY) || 1;
    const factor = 1 + 0.5 / distance;
    path.lineTo(middleX + (x - middleX) * factor, middleY + (y - middleY) * factor);
  }
  path.closePath();
  return path;
}
