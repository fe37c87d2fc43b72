/*
 * Animates what a slot shows: its attachment, its colour, or its light and dark colours together.
 * Each `apply` skips slots whose bone is inactive, looks up the key for the time of the pass and
 * writes into the slot. Colours are interpolated between keys and mixed with the slot's current
 * colour, while an attachment simply switches. Before the first key, the slot goes towards its
 * look at rest if the pass leads in, and otherwise keeps what it has.
 */
import type { Color } from "./Color.ts";
import type { Skeleton } from "./Skeleton.ts";
import { CurveTimeline, findKey, leadsIn, mix, Timeline, type TimelinePass } from "./Timeline.ts";

/** Changes what a slot shows. */
export class AttachmentTimeline extends Timeline {
  /** The attachment of each key; none hides the slot. */
  readonly attachmentNames: (string | null)[];

  constructor(
    readonly slotIndex: number,
    frameCount: number,
  ) {
    // The kind of timeline sits above bit 24 and the slot's index below it, so the timelines of
    // different slots get different numbers.
    super((4 << 24) + slotIndex, frameCount, 1);
    this.attachmentNames = new Array(frameCount).fill(null);
  }

  setFrame(key: number, time: number, attachmentName: string | null): void {
    this.frames[key] = time;
    this.attachmentNames[key] = attachmentName;
  }

  override get leavesLastPose(): boolean {
    return true;
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const slot = skeleton.slots[this.slotIndex];
    if (!slot?.bone.active) return;
    const { frames } = this;
    const started = pass.time >= (frames[0] as number);
    if (started || leadsIn(pass)) {
      const name = started
        ? (this.attachmentNames[findKey(frames, 1, pass.time)] ?? null)
        : slot.data.attachmentName;
      // Setting another attachment also drops the moved points of the old one, while setting the
      // same one again keeps them.
      slot.setAttachment(name === null ? null : skeleton.getAttachmentByIndex(this.slotIndex, name));
      // Two marks above the pass's number keep the choice from the check below. With an
      // `unkeyedState` of 10, a kept attachment gets 12, while a slot still at 10 or less gets 11.
      if (pass.keepsAttachments) slot.attachmentState = pass.unkeyedState + 2;
    }
    // Back to the attachment at rest at the end of the pass, unless another timeline chooses one.
    if (slot.attachmentState <= pass.unkeyedState) slot.attachmentState = pass.unkeyedState + 1;
  }
}

/** Tints a slot. */
export class ColorTimeline extends CurveTimeline {
  constructor(
    readonly slotIndex: number,
    frameCount: number,
  ) {
    super((5 << 24) + slotIndex, frameCount, 5);
  }

  setFrame(key: number, time: number, color: Readonly<Color>): void {
    // Five floats per key: the time, then red, green, blue and alpha. Key 2 starts at index 10.
    this.frames.set([time, color.r, color.g, color.b, color.a], key * 5);
  }

  override get leavesLastPose(): boolean {
    return true;
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const slot = skeleton.slots[this.slotIndex];
    if (!slot?.bone.active) return;
    const { color } = slot;
    const atRest = slot.data.color;
    const key = this.seek(pass);
    // `key` is the index of the key's time in `frames`, so its channels follow at 1 to 4. A
    // negative one means that no key applies yet.
    if (key >= 0) {
      color.r = mixChannel(color.r, atRest.r, this.frames, key + 1, 5, pass);
      color.g = mixChannel(color.g, atRest.g, this.frames, key + 2, 5, pass);
      color.b = mixChannel(color.b, atRest.b, this.frames, key + 3, 5, pass);
      color.a = mixChannel(color.a, atRest.a, this.frames, key + 4, 5, pass);
    } else if (leadsIn(pass)) {
      mixToRest(color, atRest, pass);
    }
  }
}

/** Tints the light and the dark parts of a slot apart. */
export class TwoColorTimeline extends CurveTimeline {
  constructor(
    readonly slotIndex: number,
    frameCount: number,
  ) {
    super((14 << 24) + slotIndex, frameCount, 8);
  }

  setFrame(key: number, time: number, light: Readonly<Color>, dark: Readonly<Color>): void {
    // Eight floats per key. The dark colour has no alpha, which leaves three for it after the time
    // and the four of the light one.
    this.frames.set([time, light.r, light.g, light.b, light.a, dark.r, dark.g, dark.b], key * 8);
  }

  override get leavesLastPose(): boolean {
    return true;
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    const slot = skeleton.slots[this.slotIndex];
    if (!slot?.bone.active) return;
    const { color, darkColor } = slot;
    const atRest = slot.data.color;
    const darkAtRest = slot.data.darkColor;
    const key = this.seek(pass);
    if (key >= 0) {
      color.r = mixChannel(color.r, atRest.r, this.frames, key + 1, 8, pass);
      color.g = mixChannel(color.g, atRest.g, this.frames, key + 2, 8, pass);
      color.b = mixChannel(color.b, atRest.b, this.frames, key + 3, 8, pass);
      color.a = mixChannel(color.a, atRest.a, this.frames, key + 4, 8, pass);
      // A slot has a dark colour only if its data has one. Without it, the light colour set above
      // is all there is to do.
      if (!darkColor || !darkAtRest) return;
      darkColor.r = mixChannel(darkColor.r, darkAtRest.r, this.frames, key + 5, 8, pass);
      darkColor.g = mixChannel(darkColor.g, darkAtRest.g, this.frames, key + 6, 8, pass);
      darkColor.b = mixChannel(darkColor.b, darkAtRest.b, this.frames, key + 7, 8, pass);
    } else if (leadsIn(pass)) {
      mixToRest(color, atRest, pass);
      if (darkColor && darkAtRest) mixToRest(darkColor, darkAtRest, pass);
    }
  }
}

function mixChannel(
  current: number,
  atRest: number,
  frames: Float32Array,
  at: number,
  entries: number,
  pass: TimelinePass,
): number {
  const { percent } = pass;
  let keyed = frames[at] as number;
  // From 0.2 to 0.6, a `percent` of 0.25 gives 0.3. At 0 the next key isn't read: after the last
  // key there is none, and the missing value would turn the result into NaN.
  if (percent !== 0) keyed += ((frames[at + entries] as number) - keyed) * percent;
  const mixed = mix(current, atRest, keyed, pass);
  // Keeps the channel between 0 and 1 if the mix goes beyond: 1.2 becomes 1, and -0.1 becomes 0.
  return mixed < 0 ? 0 : Math.min(mixed, 1);
}

/**
 * The colour at rest also stands in for the key's value, so the slot is mixed towards rest by the
 * same rules as towards a key.
 */
function mixToRest(color: Color, atRest: Readonly<Color>, pass: TimelinePass): void {
  color.r = mix(color.r, atRest.r, atRest.r, pass);
  color.g = mix(color.g, atRest.g, atRest.g, pass);
  color.b = mix(color.b, atRest.b, atRest.b, pass);
  color.a = mix(color.a, atRest.a, atRest.a, pass);
}
