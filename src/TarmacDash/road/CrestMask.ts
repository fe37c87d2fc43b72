import type { Attachment } from "../../skeletal/attachments/Attachment.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import type { Crest, RoadFigure } from "./RoadFigure.ts";

/** Hills hide what stands behind their crest: the lower part of a figure, or all of it. */
export class CrestMask {
  private readonly bone: Bone | null;
  private readonly slot: Slot | null;
  private readonly mask: Attachment | null;

  /** A skeleton without the bone "clip" or the slot "mask" is always drawn whole. */
  constructor(skeleton: Skeleton) {
    this.bone = skeleton.findBone("clip");
    this.slot = skeleton.lookupSlot("mask");
    this.mask = this.slot && skeleton.getAttachmentByIndex(this.slot.data.index, "mask");
  }

  /**
   * Cuts the figure at the line of the crest. Call it right before drawing: the line belongs to this picture, and
   * one that is a step old would nibble at the wheels of everything near.
   */
  cutAt({ clipY }: Crest, { screen, drawScale }: RoadFigure): void {
    const { bone, slot, mask } = this;
    if (!bone || !slot) return;
    const hidden = screen.y - clipY;
    // Rounding moves feet and line apart by up to a pixel.
    const isCut = hidden > 1;
    slot.setAttachment(isCut ? mask : null);
    if (!isCut) return;
    bone.y = bone.data.y + hidden / drawScale;
    bone.update();
  }
}
