import type { Texture } from "./Texture.ts";

/** How a run of triangles reads its texture. */
export type ShaderName =
  /** Texture times vertex colour. */
  | "default"
  /** The vertex colour doesn't tint but lies over the image as light: what is dark takes it on, white stays white. */
  | "hazy"
  /** No colour; the texture is read at (s / q, t / q), so that a trapezoid on the road keeps its perspective. */
  | "projective";

/** OpenGL's blend factors. */
export const Blend = {
  ONE: 1,
  SOURCE_ALPHA: 770,
  ONE_MINUS_SOURCE_ALPHA: 771,
  DESTINATION_COLOR: 774,
} as const;

/** Floats of one vertex: x, y, packed colour, u, v. */
export const VERTEX_FLOATS = 5;
/** Floats of one vertex of a projective triangle: x, y, s, t, q. */
export const PROJECTIVE_VERTEX_FLOATS = 5;

/** A picture with four corners, in their order around it. */
export interface Quad {
  readonly texture: Texture;
  getCorners(): Float32Array;
  writeCorners(vertices: Float32Array, first: number, stride: number): void;
}

/** The one road to the screen: textured triangles, gathered into as few draw calls as possible. */
export interface Batch {
  /** Draw calls since `startFrame`. */
  readonly renderCalls: number;
  /** Clears the picture to black. Call it once a frame, before the first pass. */
  startFrame(): void;
  begin(): void;
  end(): void;
  flush(): void;
  /** Keeps the reference: later changes of the 4 x 4 column-major matrix apply from the next flush. */
  setProjection(matrix: Float32Array): void;
  /** Only triangle lists can be "projective". */
  setShader(name: ShaderName): void;
  getShader(): ShaderName;
  /** Factors from `Blend`; 770, 771 is plain transparency. */
  setBlendFunction(source: number, destination: number): void;
  /**
   * Draws a triangle list. `vertices` holds `vertexFloats` used floats, `triangles` holds `indexCount` used
   * indexes into it. Both are copied at once, so the caller may reuse its arrays.
   */
  drawTriangles(
    texture: Texture,
    vertices: Float32Array,
    vertexFloats: number,
    triangles: Uint16Array,
    indexCount: number,
  ): void;
  /** Draws a quad of 4 vertices (20 floats), given in their order around it. The array may be reused at once. */
  drawQuad(texture: Texture, vertices: Float32Array): void;
  /** The same without a copy: the sprite writes its corners straight into the batch. */
  drawSprite(sprite: Quad): void;
}
