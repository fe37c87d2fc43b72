/*
 * Checks how a skeleton places its bones in the world and how its slots show attachments by name.
 * The first group compares a bone's matrix and place with fixed numbers for different transform
 * modes and flips. The second needs no such numbers: it poses one skeleton unflipped and flipped,
 * undoes the mirroring and expects equal results. The tests of bones set position and flip first
 * and then call `updateWorldTransform`, because the setters only store their values.
 */
import { describe, expect, it } from "vitest";
import type { FileBone, FileTransform, SkeletonFile } from "../../tools/assets/skeleton/SkeletonFile.ts";
import { TransformMode } from "./BoneData.ts";
import { Skeleton } from "./Skeleton.ts";
import { bone, follow, pose, reach, read, region, slot } from "./skeletonFileFixture.ts";

/** The matrix and place of a bone, free of the sine table's small errors. */
function world(skeleton: Skeleton, name: string): number[] {
  const found = skeleton.findBone(name);
  if (!found) throw new Error(name);
  const { a, b, c, d, worldX, worldY } = found;
  // Adding 0 turns -0 into 0, because `toEqual` tells the two apart.
  return [a, b, c, d, worldX, worldY].map((value) => Math.round(value * 100) / 100 + 0);
}

describe("the place of a bone in the world", () => {
  // This parent has the matrix 0, -3, 2, 0, so its x axis points along the world's y axis with
  // length 2. A child 10 along it lands at x = 100 and y = 100 + 2 * 10 = 120, or at y = 80 when
  // flipped. Turning the child by 90 degrees as well gives the first row's -3, 0, 0, -2.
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
    // A parent index of -1 marks the root.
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
    // The place is mirrored around the skeleton's position: 100 - 10 = 90 and 100 - 20 = 80.
    expect(world(skeleton, "root")).toEqual([-1, 0, 0, -1, 90, 80]);
  });
});

describe("a flipped figure is the mirror image of itself", () => {
  const { onlyTranslation, noRotationOrReflection, noScale, noScaleOrReflection } = TransformMode;
  // Bones are named by their index in the list built below: 0 is the root, 1 the target and 2 the
  // bone that is measured.
  const reaching = { ik: [reach([2], 1, { mix: 0.5, stretch: true })] };
  const following = (more: Partial<FileTransform> = {}) =>
    follow(2, 1, { offsets: [15, 3, 4, 0.2, 0.3, 5], mixes: [0.5, 0.5, 0.5, 0.5], ...more });
  // The root is the parent of both other bones, so moving it also moves the target and the
  // measured bone.
  const moveRoot = [following({ bones: [0] }), following({ bones: [0], local: true, order: 1 })];

  it.each<[string, Partial<FileBone>, Partial<SkeletonFile>]>([
    ["follows its parent", {}, {}],
    ["takes only the place", { transformMode: onlyTranslation }, {}],
    ["keeps upright", { transformMode: noRotationOrReflection }, {}],
    ["keeps its size", { transformMode: noScale }, {}],
    ["keeps its size and its sides", { transformMode: noScaleOrReflection }, {}],
    ["reaches for a target", {}, reaching],
    ["takes only the place and reaches for a target", { transformMode: onlyTranslation }, reaching],
    ["keeps upright and reaches for a target", { transformMode: noRotationOrReflection }, reaching],
    ["follows a target", {}, { transforms: [following()] }],
    ["turns with a target", {}, { transforms: [following({ relative: true, mixes: [0.5, 0, 0.5, 0.5] })] }],
    ["follows a target in its own space", {}, { transforms: [following({ local: true })] }],
    [
      "turns with a target in its own space",
      {},
      { transforms: [following({ local: true, relative: true })] },
    ],
    ["hangs on a root that two constraints move", {}, { transforms: moveRoot }],
  ])("where a bone %s", (_name, more, constraints) => {
    // The root is turned and stretched along one axis only, so a flip applied at the wrong step
    // would show in the result.
    const skeleton = new Skeleton(
      read({
        bones: [
          bone("root", -1, { x: 5, rotation: 20, scaleX: 1.5 }),
          bone("target", 0, { x: 40, y: 30, rotation: 100, scaleX: 1.2 }),
          bone("bone", 0, { x: 20, y: 10, rotation: 50, scaleX: 2, shearY: 20, length: 10, ...more }),
        ],
        ...constraints,
      }),
    );
    skeleton.setPosition(300, 200);
    const measure = (flipX: boolean, flipY: boolean) => {
      skeleton.setFlip(flipX, flipY);
      skeleton.updateWorldTransform();
      const { a, b, c, d, worldX, worldY } = skeleton.bones[2]!;
      const [x, y] = [flipX ? -1 : 1, flipY ? -1 : 1];
      // A flip in x reverses a, b and the distance from 300; a flip in y reverses c, d and the
      // distance from 200. With `flipX`, a bone at 260 gives (260 - 300) * -1 = 40, the same as a
      // bone at 340 without it.
      return [a * x, b * x, c * y, d * y, (worldX - 300) * x, (worldY - 200) * y];
    };
    // Values may differ by less than 0.05, since mirrored angles can read other samples of the
    // sine table.
    const upright = measure(false, false).map((value) => expect.closeTo(value, 1));
    // The same skeleton is posed again for each flip, so these lines also fail if one update
    // leaves something behind that changes the next.
    expect(measure(true, false)).toEqual(upright);
    expect(measure(false, true)).toEqual(upright);
    expect(measure(true, true)).toEqual(upright);
  });
});

describe("what a skeleton finds", () => {
  it("names the missing slot or attachment", () => {
    const skeleton = pose({ slots: [slot("hand", 0)], entries: [region(0, "hand"), region(0, "fist")] });
    skeleton.setAttachment("hand", "fist");
    expect(skeleton.findSlot("hand")?.attachment?.name).toBe("fist");
    skeleton.setAttachment("hand", null);
    expect(skeleton.findSlot("hand")?.attachment).toBeNull();
    // The slot is looked up first, so its name is reported although "fist" exists.
    expect(() => skeleton.setAttachment("foot", "fist")).toThrow("Slot not found: foot");
    expect(() => skeleton.setAttachment("hand", "shoe")).toThrow(
      "Attachment not found: shoe, for slot: hand",
    );
    // The failed calls have left the slot empty; the setup pose must bring "hand" back.
    skeleton.setToSetupPose();
    expect(skeleton.findSlot("hand")?.attachment?.name).toBe("hand");
  });
});
