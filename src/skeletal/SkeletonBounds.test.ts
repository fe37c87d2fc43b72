/*
 * Checks which hit area is found at a point and how the surrounding box shrinks as slots are
 * emptied.
 */
import { expect, it } from "vitest";
import type { FileSkinEntry } from "../../tools/assets/skeleton/SkeletonFile.ts";
import { SkeletonBounds } from "./SkeletonBounds.ts";
import { bone, pose, slot } from "./skeletonFileFixture.ts";

const box = (ofSlot: number, name: string, vertices: number[]): FileSkinEntry => ({
  slot: ofSlot,
  name,
  attachment: { kind: "box", vertices },
});

it("finds the lowest slot whose hit area is shown at a point", () => {
  const skeleton = pose({
    bones: [bone("root", -1, { x: 100 })],
    slots: [slot("button", 0), slot("panel", 0), slot("hidden", 0, { attachment: null })],
    entries: [
      box(0, "button", [0, 0, 10, 0, 0, 10]),
      box(1, "panel", [0, 0, 20, 0, 20, 20, 0, 20]),
      box(2, "hidden", [0, 0, 90, 0, 90, 90, 0, 90]),
    ],
  });
  const bounds = new SkeletonBounds();
  bounds.update(skeleton);
  const hit = (x: number, y: number) => bounds.containsPoint(x, y)?.name;
  // The root moves everything by 100. Point 102, 2 lies in both shown boxes and the lower slot
  // wins; 109, 9 is beyond the triangle's slanted side, as 9 + 9 > 10; 150, 50 lies only in the
  // hidden box.
  expect([hit(102, 2), hit(109, 9), hit(150, 50), bounds.getWidth(), bounds.getHeight()]).toEqual([
    "button",
    "panel",
    undefined,
    20,
    20,
  ]);
  skeleton.setAttachment("panel", null);
  bounds.update(skeleton);
  expect([hit(102, 2), hit(109, 9), bounds.getWidth()]).toEqual(["button", undefined, 10]);
  skeleton.setAttachment("button", null);
  bounds.update(skeleton);
  // With no box left, the minimum stays above the maximum, so the width is negative.
  expect([bounds.aabbContainsPoint(102, 2), bounds.getWidth() < 0]).toEqual([false, true]);
});
