import type { Bitmap } from "../../platform/graphics/Bitmap.ts";

/** One textured polygon. Each vertex has 5 floats: x, y, packed colour, u, v. */
export class PolygonFace {
  constructor(
    public vertices: Float32Array = new Float32Array(),
    public texture: Bitmap | null = null,
    public triangles: Uint16Array = new Uint16Array(),
  ) {}

  /** Moves a vertex. `index` is its place in the array, which is the vertex's number times 5. */
  setVertex(index: number, x: number, y: number): void {
    this.vertices[index] = x;
    this.vertices[index + 1] = y;
  }

  setUV(index: number, u: number, v: number): void {
    this.vertices[index + 3] = u;
    this.vertices[index + 4] = v;
  }
}
