import { type Batch, Blend, type Quad, type ShaderName, VERTEX_FLOATS } from "./Batch.ts";
import type { Texture } from "./Texture.ts";

/**
 * The number of words a vertex takes in the buffer: x, y, colour (or q), u, v, and the mode, which is the texture unit
 * plus the flags below.
 */
export const STORED_WORDS = 6;
/** Adds the picture as light, which hides nothing behind it. */
export const MODE_ADDITIVE = 16;
/** The colour's word holds q, and the texture is read at (u / q, v / q). */
export const MODE_PROJECTIVE = 32;
/** The colour is laid over the image like light. */
export const MODE_HAZY = 64;
export const MOST_TEXTURES = 16;

const { ONE, SOURCE_ALPHA, ONE_MINUS_SOURCE_ALPHA } = Blend;

/** Enough for 20,000 images in one draw call. */
const MOST_VERTICES = 81920;
const MOST_INDICES = 122880;

/** The data of one draw call. The arrays belong to the batch and change after the call. */
export interface GatheredTriangles {
  readonly vertices: Float32Array;
  readonly vertexCount: number;
  readonly indices: Uint32Array;
  readonly indexCount: number;
  /** True if there are only quads. `indices` is then empty, and the draw call uses those of `makeQuadIndices`. */
  readonly isQuadsOnly: boolean;
  readonly textures: readonly (Texture | null)[];
  readonly textureCount: number;
  readonly projection: Float32Array;
  readonly blendSource: number;
  readonly blendDestination: number;
}

/** The graphics card, as the batch needs it. */
export interface TriangleTarget {
  /** How many textures one draw call can use. */
  readonly textureUnits: number;
  clear(): void;
  draw(triangles: GatheredTriangles): void;
}

/**
 * Gathers triangles until something changes that can't be in the same draw call: the blend function, the projection, or
 * more textures than there are units. Plain transparency and added light can share a call, and so can images and the
 * road's projective triangles.
 */
export class PolygonBatch implements Batch, GatheredTriangles {
  readonly vertices = new Float32Array(MOST_VERTICES * STORED_WORDS);
  readonly indices = new Uint32Array(MOST_INDICES);
  readonly textures: (Texture | null)[] = [];
  vertexCount = 0;
  indexCount = 0;
  isQuadsOnly = true;
  textureCount = 0;
  projection: Float32Array = new Float32Array(16);
  blendSource: number = SOURCE_ALPHA;
  blendDestination: number = ONE_MINUS_SOURCE_ALPHA;
  renderCalls = 0;

  private readonly target: TriangleTarget;
  private shader: ShaderName = "default";
  private blendMark = 0;
  private hazeMark = 0;

  constructor(target: TriangleTarget) {
    this.target = target;
  }

  startFrame(): void {
    this.renderCalls = 0;
    this.target.clear();
  }

  /** Begins a pass. Every pass begins with plain images, whatever the last one has set. */
  begin(): void {
    this.setBlendFunction(SOURCE_ALPHA, ONE_MINUS_SOURCE_ALPHA);
    this.setShader("default");
  }

  end(): void {
    this.flush();
  }

  flush(): void {
    if (this.indexCount > 0) {
      this.target.draw(this);
      this.renderCalls++;
    }
    this.vertexCount = 0;
    this.indexCount = 0;
    this.isQuadsOnly = true;
    for (let unit = 0; unit < this.textureCount; unit++) this.textures[unit] = null;
    this.textureCount = 0;
  }

  setProjection(matrix: Float32Array): void {
    if (matrix === this.projection) return;
    this.flush();
    this.projection = matrix;
  }

  setShader(name: ShaderName): void {
    this.shader = name;
    this.hazeMark = name === "hazy" ? MODE_HAZY : 0;
  }

  getShader(): ShaderName {
    return this.shader;
  }

  setBlendFunction(source: number, destination: number): void {
    const addsLight = source === SOURCE_ALPHA && destination === ONE;
    // Added light is marked at its vertices, so its draw call can also hold plain images.
    const destinationOfCall = addsLight ? ONE_MINUS_SOURCE_ALPHA : destination;
    if (source !== this.blendSource || destinationOfCall !== this.blendDestination) this.flush();
    this.blendMark = addsLight ? MODE_ADDITIVE : 0;
    this.blendSource = source;
    this.blendDestination = destinationOfCall;
  }

  drawTriangles(
    texture: Texture,
    vertices: Float32Array,
    vertexFloats: number,
    triangles: Uint16Array,
    indexCount: number,
  ): void {
    const count = vertexFloats / VERTEX_FLOATS;
    const isProjective = this.shader === "projective";
    const mode = this.makeRoom(texture, count, indexCount) + (isProjective ? MODE_PROJECTIVE : 0);
    const first = this.vertexCount;
    const stored = this.vertices;
    let to = first * STORED_WORDS;
    for (let from = 0; from < vertexFloats; from += VERTEX_FLOATS) {
      stored[to] = vertices[from]!;
      stored[to + 1] = vertices[from + 1]!;
      if (isProjective) {
        stored[to + 2] = vertices[from + 4]!;
        stored[to + 3] = vertices[from + 2]!;
        stored[to + 4] = vertices[from + 3]!;
      } else {
        stored[to + 2] = vertices[from + 2]!;
        stored[to + 3] = vertices[from + 3]!;
        stored[to + 4] = vertices[from + 4]!;
      }
      stored[to + 5] = mode;
      to += STORED_WORDS;
    }
    const { indices } = this;
    let at = this.indexCount;
    if (this.isQuadsOnly) {
      writeQuadIndices(indices, at);
      this.isQuadsOnly = false;
    }
    for (let index = 0; index < indexCount; index++) indices[at++] = first + triangles[index]!;
    this.vertexCount = first + count;
    this.indexCount = at;
  }

  drawQuad(texture: Texture, vertices: Float32Array): void {
    const mode = this.makeRoom(texture, 4, 6);
    const stored = this.vertices;
    let to = this.addQuad();
    for (let from = 0; from < 4 * VERTEX_FLOATS; from += VERTEX_FLOATS) {
      stored[to] = vertices[from]!;
      stored[to + 1] = vertices[from + 1]!;
      stored[to + 2] = vertices[from + 2]!;
      stored[to + 3] = vertices[from + 3]!;
      stored[to + 4] = vertices[from + 4]!;
      stored[to + 5] = mode;
      to += STORED_WORDS;
    }
  }

  drawSprite(sprite: Quad): void {
    const mode = this.makeRoom(sprite.texture, 4, 6);
    const stored = this.vertices;
    const to = this.addQuad();
    sprite.writeCorners(stored, to, STORED_WORDS);
    stored[to + 5] = stored[to + 11] = stored[to + 17] = stored[to + 23] = mode;
  }

  /** Adds a quad and returns where its vertices belong. */
  private addQuad(): number {
    const first = this.vertexCount;
    if (!this.isQuadsOnly) writeQuad(this.indices, this.indexCount, first);
    this.vertexCount = first + 4;
    this.indexCount += 6;
    return first * STORED_WORDS;
  }

  /** Makes room for vertices and returns their mode. */
  private makeRoom(texture: Texture, vertexCount: number, indexCount: number): number {
    if (this.vertexCount + vertexCount > MOST_VERTICES || this.indexCount + indexCount > MOST_INDICES) {
      this.flush();
    }
    if (this.textures[texture.unit] !== texture) this.addTexture(texture);
    return texture.unit + this.blendMark + this.hazeMark;
  }

  private addTexture(texture: Texture): void {
    if (this.textureCount === this.target.textureUnits) this.flush();
    texture.unit = this.textureCount;
    this.textures[this.textureCount++] = texture;
  }
}

function writeQuad(indices: Uint32Array, at: number, first: number): void {
  indices[at] = first;
  indices[at + 1] = first + 1;
  indices[at + 2] = first + 2;
  indices[at + 3] = first + 2;
  indices[at + 4] = first + 3;
  indices[at + 5] = first;
}

/** Fills the first `count` indices with the triangles of one quad after another. */
function writeQuadIndices(indices: Uint32Array, count: number): void {
  for (let at = 0, first = 0; at < count; at += 6, first += 4) writeQuad(indices, at, first);
}

/** Makes the indices of a draw call that has only quads. They are always the same. */
export function makeQuadIndices(): Uint32Array {
  const indices = new Uint32Array(MOST_INDICES);
  writeQuadIndices(indices, MOST_INDICES);
  return indices;
}
