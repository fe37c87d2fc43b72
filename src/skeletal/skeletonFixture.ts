import type { TextureAtlas } from "../platform/graphics/TextureAtlas.ts";
import { Animation } from "./animation/Animation.ts";
import { BoundingBoxAttachment } from "./attachments/BoundingBoxAttachment.ts";
import { Skin } from "./attachments/Skin.ts";
import { BoneData } from "./BoneData.ts";
import { SkeletonData } from "./SkeletonData.ts";
import { SkeletonResources } from "./SkeletonResources.ts";
import { SlotData } from "./SlotData.ts";

/** Makes a figure of hit areas for tests. Each has a slot of the same name, on a root bone at the origin. */
export function makeSkeletonData(
  boxes: Readonly<Record<string, readonly number[]>>,
  animationSeconds: Readonly<Record<string, number>> = {},
): SkeletonData {
  const data = new SkeletonData();
  const root = new BoneData(0, "root", null);
  const skin = new Skin("default");
  data.bones.push(root);
  data.defaultSkin = skin;
  for (const [name, corners] of Object.entries(boxes)) {
    const slot = new SlotData(data.slots.length, name, root);
    slot.attachmentName = name;
    data.slots.push(slot);
    const box = new BoundingBoxAttachment(name);
    box.vertices = new Float32Array(corners);
    box.worldVerticesLength = corners.length;
    skin.setAttachment(slot.index, name, box);
  }
  for (const [name, seconds] of Object.entries(animationSeconds)) {
    data.animations.push(new Animation(name, [], seconds));
  }
  return data;
}

/** For tests: the corners of an upright box. */
export function boxAt(left: number, top: number, right: number, bottom: number): number[] {
  return [left, top, right, top, right, bottom, left, bottom];
}

/** Makes resources for tests, as if their files had been loaded. */
export function makeResources(data: SkeletonData): SkeletonResources {
  const noPictures: Pick<TextureAtlas, "dispose"> = { dispose() {} };
  return new SkeletonResources(noPictures as TextureAtlas, data);
}
