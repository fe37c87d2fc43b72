import type { Attachment } from "./attachments/Attachment.ts";
import type { Bone } from "./Bone.ts";
import { Color } from "./Color.ts";
import type { SlotData } from "./SlotData.ts";

/** The parts of a skeleton that are needed to draw it. */
export interface DrawnFigure {
  /** From back to front. */
  readonly drawOrder: readonly Slot[];
  readonly color: Color;
}

/** A place in the drawing order, with the attachment that it shows now. */
export class Slot {
  readonly color = new Color();
  readonly darkColor: Color | null;
  attachment: Attachment | null = null;
  /** The pass of the animation state that last set the attachment. */
  attachmentState = 0;
  /** Moved points of the attachment. Only the first `deformLength` floats count; 0 means that no point has moved. */
  deform = new Float32Array(0);
  deformLength = 0;
  /** Another figure that is drawn in this place of the order, such as a fire behind the front wheels. */
  guest: DrawnFigure | null = null;

  constructor(
    readonly data: SlotData,
    readonly bone: Bone,
  ) {
    if (data == null) throw new Error("data cannot be null.");
    if (bone == null) throw new Error("bone cannot be null.");
    this.darkColor = data.darkColor ? new Color() : null;
    this.setToSetupPose();
  }

  setAttachment(attachment: Attachment | null): void {
    if (this.attachment === attachment) return;
    this.attachment = attachment;
    this.deformLength = 0;
  }

  setToSetupPose(): void {
    this.color.setColor(this.data.color);
    if (this.darkColor && this.data.darkColor) this.darkColor.setColor(this.data.darkColor);
    this.deformLength = 0;
    this.attachment = this.getSetupAttachment();
  }

  getSetupAttachment(): Attachment | null {
    const { attachmentName, index } = this.data;
    return attachmentName === null ? null : this.bone.skeleton.getAttachmentByIndex(index, attachmentName);
  }

  toString(): string {
    return this.data.name;
  }
}
