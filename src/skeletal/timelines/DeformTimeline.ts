import { VertexAttachment } from "../attachments/VertexAttachment.ts";
import { withRoom } from "../FloatBuffer.ts";
import type { Skeleton } from "../Skeleton.ts";
import type { Slot } from "../Slot.ts";
import { CurveTimeline } from "./CurveTimeline.ts";
import { Timeline } from "./Timeline.ts";
import { MixBlend, type TimelinePass } from "./TimelinePass.ts";

/** Moves the points of an attachment one by one. For weighted points, keys hold offsets; for others, the new places. */
export class DeformTimeline extends Timeline {
  /** The points of each key. */
  readonly frameVertices: Float32Array[] = [];

  constructor(
    readonly slotIndex: number,
    readonly attachment: VertexAttachment,
    frameCount: number,
  ) {
    super(6 * 2 ** 27 + attachment.id + slotIndex, new CurveTimeline(frameCount, 1));
  }

  override get leavesLastPose(): boolean {
    return true;
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const slot = skeleton.slots[this.slotIndex];
    if (!slot?.bone.active) return;
    const shown = slot.attachment;
    if (!(shown instanceof VertexAttachment) || shown.deformAttachment !== this.attachment) return;
    if (this.keys.hasBegun(pass)) this.deform(slot, shown, pass);
    else if (slot.deformLength > 0 && pass.leadsToRest()) this.leadToRest(slot, shown, pass);
  }

  private deform(slot: Slot, shown: VertexAttachment, pass: TimelinePass): void {
    const key = this.keys.seek(pass);
    const previous = this.frameVertices[key]!;
    // The last key has no next one. Any key serves then, because `percent` is 0.
    const next = this.frameVertices[key + 1] ?? previous;
    const { percent, alpha } = pass;
    // If the slot's points haven't been moved yet, they are where they rest.
    const isAtRest = slot.deformLength === 0;
    const currentWeight = isAtRest ? 0 : pass.currentWeight;
    const restWeight = isAtRest ? 1 - alpha : pass.restWeight;
    slot.deform = withRoom(slot.deform, previous.length);
    slot.deformLength = previous.length;
    const { deform } = slot;
    const { bones, vertices } = shown;
    for (let i = 0; i < previous.length; i++) {
      const from = previous[i]!;
      const keyed = from + (next[i]! - from) * percent;
      const atRest = bones ? 0 : vertices[i]!;
      deform[i] = deform[i]! * currentWeight + atRest * restWeight + keyed * alpha;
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
      const atRest = shown.bones ? 0 : shown.vertices[i]!;
      deform[i] = deform[i]! + (atRest - deform[i]!) * alpha;
    }
  }
}
