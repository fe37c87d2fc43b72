import { type Batch, VERTEX_FLOATS } from "../platform/graphics/Batch.ts";
import { packColor } from "../platform/graphics/PackedColor.ts";
import type { Texture } from "../platform/graphics/Texture.ts";
import { ClippingAttachment } from "./ClippingAttachment.ts";
import type { Color } from "./Color.ts";
import { FloatList } from "./FloatList.ts";
import { MeshAttachment } from "./MeshAttachment.ts";
import { RegionAttachment } from "./RegionAttachment.ts";
import type { Skeleton } from "./Skeleton.ts";
import { SkeletonClipping } from "./SkeletonClipping.ts";
import type { Slot } from "./Slot.ts";
import { BlendMode } from "./SlotData.ts";

const QUAD_TRIANGLES = Uint16Array.of(0, 1, 2, 2, 3, 0);

/** Draws skeletons slot by slot. */
export class SkeletonRenderer {
  private readonly vertices = new FloatList();
  private readonly clipping = new SkeletonClipping();

  draw(batch: Batch, skeleton: Skeleton): void {
    if (batch == null) throw new Error("batch cannot be null.");
    if (skeleton == null) throw new Error("skeleton cannot be null.");
    const { clipping } = this;
    const { drawOrder } = skeleton;
    let blendMode: BlendMode | null = null;
    for (let i = 0; i < drawOrder.length; i++) {
      const slot = drawOrder[i] as Slot;
      const { attachment } = slot;
      if (slot.bone.active) {
        if (attachment instanceof ClippingAttachment) {
          clipping.clipStart(slot, attachment);
          continue;
        }
        const isMesh = attachment instanceof MeshAttachment;
        if (isMesh || attachment instanceof RegionAttachment) {
          if (slot.data.blendMode !== blendMode) {
            blendMode = slot.data.blendMode;
            batch.setBlendFunction(blendMode.source, blendMode.destination);
          }
          if (isMesh) this.drawMesh(batch, skeleton, slot, attachment);
          else this.drawRegion(batch, skeleton, slot, attachment);
        }
      }
      clipping.clipEnd(slot);
    }
    clipping.clipEnd();
    // Whatever is drawn next counts on plain transparency.
    if (blendMode && blendMode !== BlendMode.normal) {
      batch.setBlendFunction(BlendMode.normal.source, BlendMode.normal.destination);
    }
  }

  private drawRegion(batch: Batch, skeleton: Skeleton, slot: Slot, region: RegionAttachment): void {
    const { texture } = region.getRegion();
    const color = tint(skeleton.color, slot.color, region.color);
    const vertices = this.vertices.reserve(4 * VERTEX_FLOATS);
    if (this.clipping.isClipping()) {
      region.computeWorldVertices(slot.bone, vertices, 0, 2);
      this.drawClipped(batch, texture, QUAD_TRIANGLES, region.uvs, color);
      return;
    }
    region.computeWorldVertices(slot.bone, vertices, 0, VERTEX_FLOATS);
    dress(vertices, region.uvs, color);
    batch.drawQuad(texture, vertices);
  }

  private drawMesh(batch: Batch, skeleton: Skeleton, slot: Slot, mesh: MeshAttachment): void {
    const { texture } = mesh.getRegion();
    const { worldVerticesLength: floats, triangles } = mesh;
    const color = tint(skeleton.color, slot.color, mesh.color);
    const vertexFloats = (floats / 2) * VERTEX_FLOATS;
    const vertices = this.vertices.reserve(vertexFloats);
    if (this.clipping.isClipping()) {
      mesh.computeAllWorldVertices(slot, vertices);
      this.drawClipped(batch, texture, triangles, mesh.uvs, color);
      return;
    }
    mesh.computeWorldVertices(slot, 0, floats, vertices, 0, VERTEX_FLOATS);
    dress(vertices, mesh.uvs, color);
    batch.drawTriangles(texture, vertices, vertexFloats, triangles, triangles.length);
  }

  /** Draws what the clip leaves of the points in `vertices`. */
  private drawClipped(
    batch: Batch,
    texture: Texture,
    triangles: Uint16Array,
    uvs: Float32Array,
    color: number,
  ): void {
    const { clipping } = this;
    clipping.clipTriangles(this.vertices.items, triangles, triangles.length, uvs, color);
    const { clippedVertices, clippedTriangles, clippedTriangleIndexes } = clipping;
    if (clippedTriangleIndexes === 0) return;
    batch.drawTriangles(
      texture,
      clippedVertices.items,
      clippedVertices.size,
      clippedTriangles,
      clippedTriangleIndexes,
    );
  }
}

function tint(skeleton: Color, slot: Color, attachment: Color): number {
  return packColor(
    skeleton.r * slot.r * attachment.r * 255,
    skeleton.g * slot.g * attachment.g * 255,
    skeleton.b * slot.b * attachment.b * 255,
    skeleton.a * slot.a * attachment.a * 255,
  );
}

/** Gives the points their colour and their places in the texture. */
function dress(vertices: Float32Array, uvs: Float32Array, color: number): void {
  for (let from = 0, to = 2; from < uvs.length; from += 2, to += VERTEX_FLOATS) {
    vertices[to] = color;
    vertices[to + 1] = uvs[from] as number;
    vertices[to + 2] = uvs[from + 1] as number;
  }
}
