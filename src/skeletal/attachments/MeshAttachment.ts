import type { TextureRegion } from "../../platform/graphics/TextureRegion.ts";
import { Color } from "../Color.ts";
import { isAtlasRegion } from "./RegionAttachment.ts";
import { VertexAttachment } from "./VertexAttachment.ts";

/** A picture on a net of triangles, which can bend. */
export class MeshAttachment extends VertexAttachment {
  /** Texture coordinates within the region, from 0 to 1. */
  regionUVs = new Float32Array(0);
  /** Texture coordinates within the page. */
  uvs = new Float32Array(0);
  triangles = new Uint16Array(0);
  hullLength = 0;
  edges: Uint16Array | null = null;
  width = 0;
  height = 0;
  readonly color = new Color();
  private region: TextureRegion | null = null;

  getRegion(): TextureRegion {
    if (!this.region) throw new Error(`Region has not been set: ${this.name}`);
    return this.region;
  }

  /** Sets the picture. Call `updateUVs` afterwards. */
  setRegion(region: TextureRegion): void {
    if (region == null) throw new Error("region cannot be null.");
    this.region = region;
  }

  updateUVs(): void {
    const { region, regionUVs } = this;
    if (this.uvs.length !== regionUVs.length) this.uvs = new Float32Array(regionUVs.length);
    const { uvs } = this;
    const u = region ? region.u : 0;
    const v = region ? region.v : 0;
    const width = region ? region.u2 - u : 1;
    const height = region ? region.v2 - v : 1;
    const rotated = region !== null && isAtlasRegion(region) && region.rotate;
    for (let i = 0; i < uvs.length; i += 2) {
      const across = regionUVs[i]!;
      const down = regionUVs[i + 1]!;
      uvs[i] = u + (rotated ? down : across) * width;
      uvs[i + 1] = rotated ? v + height - across * height : v + down * height;
    }
  }

  /** Shares the parent's points and triangles. The mesh keeps its own picture, colour and name. */
  setParentMesh(parent: MeshAttachment): void {
    this.bones = parent.bones;
    this.vertices = parent.vertices;
    this.regionUVs = parent.regionUVs;
    this.triangles = parent.triangles;
    this.hullLength = parent.hullLength;
    this.worldVerticesLength = parent.worldVerticesLength;
    this.edges = parent.edges;
    this.width = parent.width;
    this.height = parent.height;
  }
}
