import { BoundingBoxAttachment } from "../../src/skeletal/attachments/BoundingBoxAttachment.ts";
import { SkeletonBinary } from "../../src/skeletal/reading/SkeletonBinary.ts";
import { Skeleton } from "../../src/skeletal/Skeleton.ts";
import type { SkeletonData } from "../../src/skeletal/SkeletonData.ts";
import { EventTimeline } from "../../src/skeletal/timelines/SkeletonTimelines.ts";

/** For each figure, the bones that carry its boxes, parents first. */
const carriers = new WeakMap<SkeletonData, readonly number[]>();

/**
 * Makes races faster, because two thirds of a drive's time goes into poses that nothing depends on. Figures that load
 * from now on move only their boxes and send their events, which is all a race needs.
 */
export function poseBoxesOnly(): void {
  const { readSkeletonData } = SkeletonBinary.prototype;
  SkeletonBinary.prototype.readSkeletonData = function (file) {
    const data = readSkeletonData.call(this, file);
    strip(data);
    return data;
  };
  const { updateWorldTransform } = Skeleton.prototype;
  Skeleton.prototype.updateWorldTransform = function () {
    const bones = carriers.get(this.data);
    if (bones) for (const index of bones) this.bones[index]?.update();
    else updateWorldTransform.call(this);
  };
}

function strip(data: SkeletonData) {
  const [slots, bones] = [new Set<unknown>(), new Set<unknown>()];
  for (const { attachment, slotIndex } of data.defaultSkin?.getEntries() ?? []) {
    if (!(attachment instanceof BoundingBoxAttachment)) continue;
    slots.add(slotIndex);
    for (let bone = data.slots[slotIndex]?.boneData ?? null; bone; bone = bone.parent) bones.add(bone.index);
  }
  for (const { timelines } of data.animations) {
    const needed = timelines.filter(
      (timeline) =>
        timeline instanceof EventTimeline ||
        ("boneIndex" in timeline && bones.has(timeline.boneIndex)) ||
        ("slotIndex" in timeline && slots.has(timeline.slotIndex)),
    );
    timelines.splice(0, timelines.length, ...needed);
  }
  carriers.set(
    data,
    [...data.bones.keys()].filter((index) => bones.has(index)),
  );
}
