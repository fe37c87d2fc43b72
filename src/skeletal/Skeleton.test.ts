import { describe, expect, it } from "vitest";
import type { FileBone } from "../../tools/assets/skeleton/SkeletonFile.ts";
import { TransformMode } from "./BoneData.ts";
import { Skeleton } from "./Skeleton.ts";
import { bone, pose, read, region, slot } from "./skeletonFileFixture.ts";

/** The matrix and place of a bone, free of the sine table's small errors. */
function world(skeleton: Skeleton, name: string): number[] {
  const found = skeleton.findBone(name);
  if (!found) throw new Error(name);
  const { a, b, c, d, worldX, worldY } = found;
  return [a, b, c, d, worldX, worldY].map((value) => Math.round(value * 100) / 100 + 0);
}

describe("the place of a bone in the world", () => {
  const turned: Partial<FileBone> = { rotation: 90, scaleX: 2, scaleY: 3 };
  // Each bone lies 10 along its parent's x axis. Columns: parent, child, flips, then the child's matrix a b c d and
  // place.
  it.each<[string, Partial<FileBone>, Partial<FileBone>, string, number[]]>([
    ["follows its parent", turned, { rotation: 90 }, "", [-3, 0, 0, -2, 100, 120]],
    ["is mirrored through its parent", turned, { rotation: 90 }, "y", [-3, 0, 0, 2, 100, 80]],
    [
      "takes only the place",
      turned,
      { transformMode: TransformMode.onlyTranslation },
      "",
      [1, 0, 0, 1, 100, 120],
    ],
    [
      "is mirrored by itself when it takes only the place",
      turned,
      { transformMode: TransformMode.onlyTranslation },
      "xy",
      [-1, 0, 0, -1, 100, 80],
    ],
    [
      "keeps upright and is stretched as its parent looks",
      turned,
      { transformMode: TransformMode.noRotationOrReflection },
      "",
      [3, 0, 0, 2, 100, 120],
    ],
    [
      "takes the turn without the scale",
      turned,
      { transformMode: TransformMode.noScale },
      "",
      [0, -1, 1, 0, 100, 120],
    ],
    [
      "ignores the reflection",
      { scaleX: -1 },
      { transformMode: TransformMode.noScaleOrReflection },
      "",
      [-1, 0, 0, -1, 90, 100],
    ],
    ["slants", {}, { shearX: 90 }, "", [0, 0, 1, 1, 110, 100]],
  ])("%s", (_name, parent, child, flips, expected) => {
    const skeleton = new Skeleton(
      read({ bones: [bone("root", -1, parent), bone("child", 0, { x: 10, ...child })] }),
    );
    skeleton.setPosition(100, 100);
    skeleton.setFlip(flips.includes("x"), flips.includes("y"));
    skeleton.updateWorldTransform();
    expect(world(skeleton, "child")).toEqual(expected);
  });

  it("mirrors the root's own place", () => {
    const skeleton = new Skeleton(read({ bones: [bone("root", -1, { x: 10, y: 20 })] }));
    skeleton.setPosition(100, 100);
    skeleton.setFlip(true, true);
    skeleton.updateWorldTransform();
    expect(world(skeleton, "root")).toEqual([-1, 0, 0, -1, 90, 80]);
  });
});

describe("what a skeleton finds", () => {
  it("names the missing slot or attachment", () => {
    const skeleton = pose({ slots: [slot("hand", 0)], entries: [region(0, "hand"), region(0, "fist")] });
    skeleton.setAttachment("hand", "fist");
    expect(skeleton.findSlot("hand")?.attachment?.name).toBe("fist");
    skeleton.setAttachment("hand", null);
    expect(skeleton.findSlot("hand")?.attachment).toBeNull();
    expect(() => skeleton.setAttachment("foot", "fist")).toThrow("Slot not found: foot");
    expect(() => skeleton.setAttachment("hand", "shoe")).toThrow(
      "Attachment not found: shoe, for slot: hand",
    );
    skeleton.setToSetupPose();
    expect(skeleton.findSlot("hand")?.attachment?.name).toBe("hand");
  });
});
