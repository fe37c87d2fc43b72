import type { Texture } from "./Texture.ts";

/** The ways in which triangles use their texture. */
export type ShaderName =
  /** Multiplies the texture by the vertex colour. */
  | "default"
  /** Lays the vertex colour over the image like light: dark parts take it on, white stays white. */
  | "hazy"
  /**
   * Ignores the colour and reads the texture at (s / q, t / q), so that a trapezoid on the road keeps its perspective.
   */
  | "projective";

/** OpenGL's blend factors. */
export const Blend = {
  ONE: 1,
  SOURCE_ALPHA: 770,
  ONE_MINUS_SOURCE_ALPHA: 771,
  DESTINATION_COLOR: 774,
} as const;

/** The number of floats of one vertex: x, y, packed colour, u, v. */
export const VERTEX_FLOATS = 5;
/** The number of floats of one vertex of a projective triangle: x, y, s, t, q. */
export const PROJECTIVE_VERTEX_FLOATS = 5;

/** A picture with four corners, in order around it. */
export interface Quad {
  readonly texture: Texture;
  getCorners(): Float32Array;
  writeCorners(vertices: Float32Array, first: number, stride: number): void;
}

/** The only way to draw on the screen. It gathers textured triangles into as few draw calls as possible. */
export interface Batch {
  /** The number of draw calls since `startFrame`. */
  readonly renderCalls: number;
  /** Clears the screen to black. Call this once a frame, before the first pass. */
  startFrame(): void;
  begin(): void;
  end(): void;
  flush(): void;
  /**
   * Sets the projection, a 4 x 4 matrix in columns. The batch keeps the array itself, so later changes apply from the
   * next flush.
   */
  setProjection(matrix: Float32Array): void;
  /** Sets the shader. Only triangle lists can be "projective". */
  setShader(name: ShaderName): void;
  getShader(): ShaderName;
  /** Sets factors from `Blend`. 770 and 771 mean plain transparency. */
  setBlendFunction(source: number, destination: number): void;
  /**
   * Draws a triangle list. The first `vertexFloats` floats of `vertices` are used, and the first `indexCount` indexes
   * of `triangles`. Both are copied at once, so the caller may reuse the arrays.
   */
  drawTriangles(
    texture: Texture,
    vertices: Float32Array,
    vertexFloats: number,
    triangles: Uint16Array,
    indexCount: number,
  ): void;
  /** Draws a quad of 4 vertices (20 floats), in order around it. The array may be reused at once. */
  drawQuad(texture: Texture, vertices: Float32Array): void;
  /** Draws a quad without a copy, because the sprite writes its corners directly into the batch. */
  drawSprite(sprite: Quad): void;
}
