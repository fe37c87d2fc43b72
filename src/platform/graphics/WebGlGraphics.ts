import type { PackedPicture } from "../files/PackedPicture.ts";
import { type Batch, Blend } from "./Batch.ts";
import { drawsOnProcessor } from "./drawsOnProcessor.ts";
import { GraphicsDevice, type Picture, type TextureMaker } from "./GraphicsDevice.ts";
import {
  type GatheredTriangles,
  MOST_TEXTURES,
  makeQuadIndices,
  PolygonBatch,
  STORED_WORDS,
  type TriangleTarget,
} from "./PolygonBatch.ts";
import { makeFragmentShader, VERTEX_SHADER } from "./Shaders.ts";
import { type GraphicsCard, WebGlTexture } from "./WebGlTexture.ts";

const WORD_BYTES = 4;
/** A processor works through the shader's branches for all textures, even if it needs only one, so it gets few. */
const MOST_TEXTURES_OF_PROCESSOR = 2;

/** Thrown if the browser can't draw the game at all. */
export class NoWebGl extends Error {}

/** Draws on a canvas of the page. */
export class WebGlGraphics implements TextureMaker, TriangleTarget, GraphicsCard {
  readonly gl: WebGL2RenderingContext;
  readonly batch: Batch;
  readonly maxTextureSize: number;
  readonly drawsOnProcessor: boolean;
  readonly textureUnits: number;
  readonly uploaded = new Set<WebGlTexture>();
  /** True while the page is hidden. Frames are then not sent to the graphics card. */
  isIdle = false;

  private readonly canvas: HTMLCanvasElement;
  private readonly textures = new WeakMap<Picture | PackedPicture, WebGlTexture>();
  private projection: WebGLUniformLocation | null = null;
  private indices: WebGLBuffer | null = null;
  private quadIndices: WebGLBuffer | null = null;
  /** Drawn in place of a texture that was disposed of too early, because a gap looks better than a black box. */
  private nothing: WebGLTexture | null = null;

  constructor(canvas: HTMLCanvasElement) {
    const gl = canvas.getContext("webgl2", { alpha: false, depth: false, stencil: false, antialias: true });
    if (!gl) throw new NoWebGl("This browser offers no WebGL 2.");
    this.canvas = canvas;
    this.gl = gl;
    this.maxTextureSize = gl.getParameter(gl.MAX_TEXTURE_SIZE);
    this.drawsOnProcessor = drawsOnProcessor(gl);
    this.textureUnits = Math.min(
      gl.getParameter(gl.MAX_TEXTURE_IMAGE_UNITS),
      this.drawsOnProcessor ? MOST_TEXTURES_OF_PROCESSOR : MOST_TEXTURES,
    );
    this.setUp();
    // Unless the page prevents the default, the browser never restores a lost graphics card.
    canvas.addEventListener("webglcontextlost", (event) => event.preventDefault());
    this.batch = new PolygonBatch(this);
    GraphicsDevice.plugIn(this);
  }

  /**
   * Gives the canvas as many pixels as the screen has in its place, so that it looks sharp. Returns true if the size
   * has changed.
   */
  fitSurface(): boolean {
    const { canvas } = this;
    const width = Math.max(1, Math.round(canvas.clientWidth * devicePixelRatio));
    const height = Math.max(1, Math.round(canvas.clientHeight * devicePixelRatio));
    if (canvas.width === width && canvas.height === height) return false;
    canvas.width = width;
    canvas.height = height;
    return true;
  }

  /** Sets everything up again after the graphics card was lost and has come back. */
  restore(): void {
    for (const texture of this.uploaded) texture.unload();
    this.setUp();
  }

  /** Makes a texture. If several images use the same picture, they share one texture. */
  createTexture(name: string, picture: Picture | PackedPicture): WebGlTexture {
    const shared = this.textures.get(picture);
    if (shared && !shared.isDisposed) {
      shared.retain();
      return shared;
    }
    const texture = new WebGlTexture(this, name, picture);
    this.textures.set(picture, texture);
    return texture;
  }

  /** Draws a new frame and copies it, because the browser doesn't keep a frame that it has shown. */
  photograph(draw: () => void): WebGlTexture | null {
    if (this.isIdle || this.gl.isContextLost()) return null;
    const copy = document.createElement("canvas");
    copy.width = Math.min(this.canvas.width, this.maxTextureSize);
    copy.height = Math.min(this.canvas.height, this.maxTextureSize);
    const context = copy.getContext("2d");
    if (!context) return null;
    draw();
    context.drawImage(this.canvas, 0, 0, copy.width, copy.height);
    return this.createTexture("photograph", copy);
  }

  clear(): void {
    const { gl } = this;
    if (this.isIdle) return;
    // Use the size of the drawing buffer, because the browser makes it smaller than a very large canvas and stretches
    // it.
    gl.viewport(0, 0, gl.drawingBufferWidth, gl.drawingBufferHeight);
    gl.clearColor(0, 0, 0, 1);
    gl.clear(gl.COLOR_BUFFER_BIT);
  }

  draw(triangles: GatheredTriangles): void {
    if (this.isIdle) return;
    const { gl } = this;
    for (let unit = 0; unit < triangles.textureCount; unit++) {
      gl.activeTexture(gl.TEXTURE0 + unit);
      const texture = triangles.textures[unit];
      if (!(texture instanceof WebGlTexture && texture.bind())) gl.bindTexture(gl.TEXTURE_2D, this.nothing);
    }
    // The colours are already multiplied by their alpha.
    const source = triangles.blendSource === Blend.SOURCE_ALPHA ? gl.ONE : triangles.blendSource;
    gl.blendFunc(source, triangles.blendDestination);
    gl.uniformMatrix4fv(this.projection, false, triangles.projection);
    gl.bufferData(
      gl.ARRAY_BUFFER,
      triangles.vertices,
      gl.STREAM_DRAW,
      0,
      triangles.vertexCount * STORED_WORDS,
    );
    if (triangles.isQuadsOnly) {
      gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, this.quadIndices);
    } else {
      gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, this.indices);
      gl.bufferData(gl.ELEMENT_ARRAY_BUFFER, triangles.indices, gl.STREAM_DRAW, 0, triangles.indexCount);
    }
    gl.drawElements(gl.TRIANGLES, triangles.indexCount, gl.UNSIGNED_INT, 0);
  }

  private setUp(): void {
    const { gl } = this;
    const program = this.link();
    gl.useProgram(program);
    this.projection = gl.getUniformLocation(program, "u_projTrans");
    const units = Array.from({ length: this.textureUnits }, (_, unit) => unit);
    gl.uniform1iv(gl.getUniformLocation(program, "u_textures"), units);
    gl.enable(gl.BLEND);
    this.nothing = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, this.nothing);
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, 1, 1, 0, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.NEAREST);
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
    this.indices = gl.createBuffer();
    this.quadIndices = gl.createBuffer();
    gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, this.quadIndices);
    gl.bufferData(gl.ELEMENT_ARRAY_BUFFER, makeQuadIndices(), gl.STATIC_DRAW);
    this.readVertexWord(0, 0, 2, gl.FLOAT);
    this.readVertexWord(1, 2, 4, gl.UNSIGNED_BYTE);
    this.readVertexWord(2, 2, 1, gl.FLOAT);
    this.readVertexWord(3, 3, 2, gl.FLOAT);
    this.readVertexWord(4, 5, 1, gl.FLOAT);
  }

  private readVertexWord(attribute: number, word: number, size: number, type: number): void {
    const { gl } = this;
    const isColor = type === gl.UNSIGNED_BYTE;
    gl.enableVertexAttribArray(attribute);
    gl.vertexAttribPointer(attribute, size, type, isColor, STORED_WORDS * WORD_BYTES, word * WORD_BYTES);
  }

  private link(): WebGLProgram {
    const { gl } = this;
    const program = gl.createProgram();
    for (const [type, source] of [
      [gl.VERTEX_SHADER, VERTEX_SHADER],
      [gl.FRAGMENT_SHADER, makeFragmentShader(this.textureUnits)],
    ] as const) {
      const shader = gl.createShader(type);
      if (!shader) continue;
      gl.shaderSource(shader, source);
      gl.compileShader(shader);
      gl.attachShader(program, shader);
      if (!gl.getShaderParameter(shader, gl.COMPILE_STATUS) && !gl.isContextLost()) {
        throw new Error(`Error compiling shader: ${gl.getShaderInfoLog(shader)}`);
      }
    }
    gl.linkProgram(program);
    if (!gl.getProgramParameter(program, gl.LINK_STATUS) && !gl.isContextLost()) {
      throw new Error(`Error linking the shaders: ${gl.getProgramInfoLog(program)}`);
    }
    return program;
  }
}
