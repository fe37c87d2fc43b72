import type { Slot } from "../Slot.ts";
import { Attachment } from "./Attachment.ts";

/** An attachment made of points that follow one bone, or several bones by weight. */
export abstract class VertexAttachment extends Attachment {
  private static made = 0;

  /** This number tells the deform keys of different attachments apart. */
  readonly id = (VertexAttachment.made++ & 65535) << 11;
  /** If the points are weighted: for each point its number of bones, then their indexes. Otherwise null. */
  bones: Uint16Array | null = null;
  /** x and y of each point. For weighted points, x, y and weight for each of their bones. */
  vertices = new Float32Array(0);
  /** How many floats the points take in the world, two for each. */
  worldVerticesLength = 0;
  /** The attachment whose deform keys also move this one. */
  deformAttachment: VertexAttachment = this;

  computeAllWorldVertices(slot: Slot, out: Float32Array): void {
    this.computeWorldVerticesFromStart(slot, this.worldVerticesLength, out);
  }

  computeWorldVerticesFromStart(slot: Slot, count: number, out: Float32Array): void {
    this.computeWorldVertices(slot, 0, count, out, 0, 2);
  }

  /**
   * Writes `count` floats of points, beginning with float `start`. Each point begins `stride` floats after the last.
   */
  computeWorldVertices(
    slot: Slot,
    start: number,
    count: number,
    out: Float32Array,
    offset: number,
    stride: number,
  ): void {
    if (this.bones) this.computeWeighted(this.bones, slot, start, count, out, offset, stride);
    else this.computeRigid(slot, start, count, out, offset, stride);
  }

  private computeRigid(
    slot: Slot,
    start: number,
    count: number,
    out: Float32Array,
    offset: number,
    stride: number,
  ): void {
    const { a, b, c, d, worldX, worldY } = slot.bone;
    const vertices = slot.deformLength > 0 ? slot.deform : this.vertices;
    const end = offset + (count >> 1) * stride;
    for (let from = start, to = offset; to < end; from += 2, to += stride) {
      const x = vertices[from]!;
      const y = vertices[from + 1]!;
      out[to] = x * a + y * b + worldX;
      out[to + 1] = x * c + y * d + worldY;
    }
  }

  private computeWeighted(
    influences: Uint16Array,
    slot: Slot,
    start: number,
    count: number,
    out: Float32Array,
    offset: number,
    stride: number,
  ): void {
    const { vertices } = this;
    const { deform } = slot;
    const deformed = slot.deformLength > 0;
    const skeletonBones = slot.bone.skeleton.bones;
    let next = 0;
    let influence = 0;
    for (let skipped = 0; skipped < start; skipped += 2) {
      const bones = influences[next]!;
      influence += bones;
      next += bones + 1;
    }
    const end = offset + (count >> 1) * stride;
    for (let to = offset; to < end; to += stride) {
      let worldX = 0;
      let worldY = 0;
      const last = next + influences[next]!;
      for (next++; next <= last; next++, influence++) {
        const bone = skeletonBones[influences[next]!];
        if (!bone) continue;
        let x = vertices[influence * 3]!;
        let y = vertices[influence * 3 + 1]!;
        const weight = vertices[influence * 3 + 2]!;
        if (deformed) {
          x += deform[influence * 2]!;
          y += deform[influence * 2 + 1]!;
        }
        worldX += (x * bone.a + y * bone.b + bone.worldX) * weight;
        worldY += (x * bone.c + y * bone.d + bone.worldY) * weight;
      }
      out[to] = worldX;
      out[to + 1] = worldY;
    }
  }
}
