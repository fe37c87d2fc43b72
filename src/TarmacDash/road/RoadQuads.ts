import { type Batch, PROJECTIVE_VERTEX_FLOATS } from "../../platform/graphics/Batch.ts";
import type { Texture } from "../../platform/graphics/Texture.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";

const CORNERS = 4;
const INDICES = [0, 1, 2, 2, 3, 0];
const MOST_QUADS = 2 * TarmacDashMap.drawDistance;

/** Collects quads across the road that have the same texture. The code that adds one writes its corners in order. */
class RoadQuads {
  readonly vertices = new Float32Array(MOST_QUADS * CORNERS * PROJECTIVE_VERTEX_FLOATS);
  /** The same memory as `vertices`, for packed colours. */
  readonly colours = new Uint32Array(this.vertices.buffer);
  length = 0;

  private readonly triangles = Uint16Array.from({ length: MOST_QUADS * INDICES.length }, (_, index) => {
    return Math.trunc(index / INDICES.length) * CORNERS + (INDICES[index % INDICES.length] ?? 0);
  });

  draw(batch: Batch, texture: Texture): void {
    const indexCount = (this.length / (CORNERS * PROJECTIVE_VERTEX_FLOATS)) * INDICES.length;
    if (indexCount > 0) batch.drawTriangles(texture, this.vertices, this.length, this.triangles, indexCount);
    this.length = 0;
  }
}

export const quads = new RoadQuads();
