import type { Attachment } from "../../skeletal/attachments/Attachment.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import type { Crest, RoadFigure } from "./RoadFigure.ts";

/** Hides the part of a figure that is behind the crest of a hill. */
export class CrestMask {
  private readonly bone: Bone | null;
  private readonly slot: Slot | null;
  private readonly mask: Attachment | null;

  /** If the skeleton has no bone "clip" or no slot "mask", the whole figure is always drawn. */
  constructor(skeleton: Skeleton) {
    this.bone = skeleton.findBone("clip");
    this.slot = skeleton.lookupSlot("mask");
    this.mask = this.slot && skeleton.getAttachmentByIndex(this.slot.data.index, "mask");
  }

  /**
   * Hides the figure below the line of the crest. Call this right before drawing, because a line from the previous step
   * would cut off a part of the wheels of near karts.
   */
  cutAt({ clipY }: Crest, { screen, drawScale }: RoadFigure): void {
    const { bone, slot, mask } = this;
    if (!bone || !slot) return;
    const hidden = screen.y - clipY;
    // Because of rounding, the figure's foot and the line can differ by up to a pixel.
    const isCut = hidden > 1;
    slot.setAttachment(isCut ? mask : null);
    if (!isCut) return;
    bone.y = bone.data.y + hidden / drawScale;
    bone.update();
  }
}
