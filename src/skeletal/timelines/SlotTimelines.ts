import type { Color } from "../Color.ts";
import type { Skeleton } from "../Skeleton.ts";
import { CurveTimeline } from "./CurveTimeline.ts";
import { Timeline } from "./Timeline.ts";
import type { TimelinePass } from "./TimelinePass.ts";

abstract class SlotTimeline extends Timeline {
  constructor(
    kind: number,
    readonly slotIndex: number,
    keys: CurveTimeline,
  ) {
    super((kind << 24) + slotIndex, keys);
  }

  override get leavesLastPose(): boolean {
    return true;
  }
}

/** Changes which attachment a slot shows. */
export class AttachmentTimeline extends SlotTimeline {
  /** The name of each key's attachment, or null to hide the slot. */
  readonly attachmentNames: (string | null)[] = [];

  constructor(slotIndex: number, frameCount: number) {
    super(4, slotIndex, new CurveTimeline(frameCount, 1));
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const slot = skeleton.slots[this.slotIndex];
    if (!slot?.bone.active) return;
    const hasBegun = this.keys.hasBegun(pass);
    if (hasBegun || pass.leadsToRest()) {
      const name = hasBegun ? (this.attachmentNames[this.keys.find(pass)] ?? null) : slot.data.attachmentName;
      slot.setAttachment(name === null ? null : skeleton.getAttachmentByIndex(this.slotIndex, name));
      if (!pass.out) slot.attachmentState = pass.unkeyedState + 2;
    }
    // Marks the slot, so that it shows its attachment at rest after this pass, unless another timeline chooses one.
    if (slot.attachmentState <= pass.unkeyedState) slot.attachmentState = pass.unkeyedState + 1;
  }
}

/** Tints a slot. */
export class ColorTimeline extends SlotTimeline {
  constructor(slotIndex: number, frameCount: number) {
    super(5, slotIndex, new CurveTimeline(frameCount, 5));
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const slot = skeleton.slots[this.slotIndex];
    if (!slot?.bone.active || !sampleOrRest(this.keys, pass, slot.data.color, null)) return;
    mixColor(slot.color, slot.data.color, pass);
  }
}

/** Tints the light and the dark parts of a slot separately. */
export class TwoColorTimeline extends SlotTimeline {
  constructor(slotIndex: number, frameCount: number) {
    super(14, slotIndex, new CurveTimeline(frameCount, 8));
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const slot = skeleton.slots[this.slotIndex];
    if (!slot?.bone.active || !sampleOrRest(this.keys, pass, slot.data.color, slot.data.darkColor)) return;
    mixColor(slot.color, slot.data.color, pass);
    if (!slot.darkColor || !slot.data.darkColor) return;
    pass.values.copyWithin(0, 4, 7);
    pass.values[3] = slot.data.darkColor.a;
    mixColor(slot.darkColor, slot.data.darkColor, pass);
  }
}

/**
 * Samples the keys. Before the first key it uses the colours at rest instead, or returns false if nothing is to be
 * done.
 */
function sampleOrRest(
  keys: CurveTimeline,
  pass: TimelinePass,
  atRest: Readonly<Color>,
  darkAtRest: Readonly<Color> | null,
): boolean {
  if (keys.hasBegun(pass)) {
    keys.sample(pass);
    return true;
  }
  const { values } = pass;
  values[0] = atRest.r;
  values[1] = atRest.g;
  values[2] = atRest.b;
  values[3] = atRest.a;
  if (darkAtRest) {
    values[4] = darkAtRest.r;
    values[5] = darkAtRest.g;
    values[6] = darkAtRest.b;
  }
  return pass.leadsToRest();
}

/** Mixes the first four keyed numbers into a colour. */
function mixColor(color: Color, atRest: Readonly<Color>, pass: TimelinePass): void {
  const { alpha, currentWeight, restWeight, values } = pass;
  color.r = color.r * currentWeight + atRest.r * restWeight + values[0]! * alpha;
  color.g = color.g * currentWeight + atRest.g * restWeight + values[1]! * alpha;
  color.b = color.b * currentWeight + atRest.b * restWeight + values[2]! * alpha;
  color.a = color.a * currentWeight + atRest.a * restWeight + values[3]! * alpha;
  color.clamp();
}
