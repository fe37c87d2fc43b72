/*
 * Blends keyed arrays of point values into the deform buffer of one slot. `apply` finds the key
 * through `seek`, interpolates between its array and the following one, and mixes the result with
 * the rest values or with what the buffer already holds. A `deformLength` of 0 marks the buffer as
 * unused, whatever numbers are still in it. Before the first key, `leadToRest` brings a used
 * buffer back towards rest.
 */
import { withRoom } from "./FloatBuffer.ts";
import type { Skeleton } from "./Skeleton.ts";
import type { Slot } from "./Slot.ts";
import { CurveTimeline, leadsIn, MixBlend, type TimelinePass } from "./Timeline.ts";
import { VertexAttachment } from "./VertexAttachment.ts";

/**
 * Moves the points of an attachment one by one. Keys of weighted points hold what is added to them, keys of other
 * points their new places.
 */
export class DeformTimeline extends CurveTimeline {
  private readonly frameVertices: Float32Array[] = [];

  constructor(
    readonly slotIndex: number,
    readonly attachment: VertexAttachment,
    frameCount: number,
  ) {
    super(6 * 2 ** 27 + attachment.id + slotIndex, frameCount, 1);
  }

  /**
   * Keeps the array itself, not a copy, so the caller must not change it afterwards. `apply` reads
   * two neighbouring keys by the same index, so their arrays need equal lengths.
   */
  setFrame(key: number, time: number, vertices: Float32Array): void {
    this.frames[key] = time;
    this.frameVertices[key] = vertices;
  }

  override get leavesLastPose(): boolean {
    return true;
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const slot = skeleton.slots[this.slotIndex];
    if (!slot?.bone.active) return;
    const shown = slot.attachment;
    if (!(shown instanceof VertexAttachment) || shown.deformAttachment !== this.attachment) return;
    const untouched = slot.deformLength === 0;
    const key = this.seek(pass);
    if (key < 0) {
      if (!untouched && leadsIn(pass)) this.leadToRest(slot, shown, pass);
      return;
    }
    const previous = this.frameVertices[key] as Float32Array;
    // After the last key there is no way to go, and any other key serves as its end.
    const next = this.frameVertices[key + 1] ?? previous;
    slot.deform = withRoom(slot.deform, previous.length);
    slot.deformLength = previous.length;
    const { deform } = slot;
    const { percent, alpha } = pass;
    // An unused buffer may still hold old numbers, so mixing has to start from rest and not from
    // `deform`.
    const blend = untouched ? MixBlend.setup : pass.blend;
    // Offsets rest at 0.
    const atRest = shown.bones ? null : shown.vertices;
    for (let i = 0; i < previous.length; i++) {
      const from = previous[i] as number;
      // From 10 to 20 at a percent of 0.25 gives 12.5. With a rest of 4 and an alpha of 0.5, a
      // setup blend then writes 8.25.
      const keyed = from + ((next[i] as number) - from) * percent;
      const rest = atRest ? (atRest[i] as number) : 0;
      if (blend === MixBlend.add) deform[i] = (deform[i] as number) + (keyed - rest) * alpha;
      else if (alpha === 1) deform[i] = keyed;
      else {
        const start = blend === MixBlend.setup ? rest : (deform[i] as number);
        deform[i] = start + (keyed - start) * alpha;
      }
    }
  }

  private leadToRest(slot: Slot, shown: VertexAttachment, pass: TimelinePass): void {
    const { alpha } = pass;
    if (pass.blend === MixBlend.setup || alpha === 1) {
      slot.deformLength = 0;
      return;
    }
    const { deform } = slot;
    for (let i = 0; i < slot.deformLength; i++) {
      const rest = shown.bones ? 0 : (shown.vertices[i] as number);
      deform[i] = (deform[i] as number) + (rest - (deform[i] as number)) * alpha;
    }
  }
}
