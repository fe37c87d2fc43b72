/*
 * Checks where Camera2D shows world points while it zooms, turns and shakes, by reading its
 * combined matrix instead of drawing anything. The tests share one hand-driven clock, which the
 * jolt test moves from 0 to 500.
 */
import { afterAll, expect, test } from "vitest";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { BoneData } from "../../skeletal/BoneData.ts";
import { makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { Camera2D } from "./Camera2D.ts";
import { CamShakeSkeleton } from "./CamShakeSkeleton.ts";

let now = 0;
Clock.replace(() => now);
afterAll(() => Clock.replace(() => Date.now()));

/** Returns where a point of the world appears, in pixels of the virtual screen. */
function see({ worldMatrix: m }: Camera2D, x: number, y: number): number[] {
  // The matrix is stored column by column, so x, y and the translation for one row lie at row, row
  // + 4 and row + 12.
  const at = (row: number) => (m[row] ?? 0) * x + (m[row + 4] ?? 0) * y + (m[row + 12] ?? 0);
  return [640 + at(0) * 640, 360 - at(1) * 360].map((value) => Math.round(value * 100) / 100);
}

test("the world zooms and rolls about the middle of the screen", () => {
  const camera = new Camera2D();
  expect(see(camera, 0, 0)).toEqual([0, 0]);
  camera.setScale(2);
  expect(see(camera, 740, 360)).toEqual([840, 360]);
  camera.setScale(1);
  camera.setRotation(90);
  // Repeated on purpose: the angle is absolute, so a second call must not turn the view to 180
  // degrees.
  camera.setRotation(90);
  expect(see(camera, 740, 360)).toEqual([640, 460]);
  camera.setRotation(0);
  expect(see(camera, 740, 360)).toEqual([740, 360]);
});

test("a jolt shakes up and down, fades, and leaves the camera in place, even if the window changes", () => {
  const camera = new Camera2D();
  camera.translateShake.start(10, 500);
  const heights: (number | undefined)[] = [];
  for (; now < 500; now += 100) {
    camera.updateShakes();
    heights.push(see(camera, 640, 360)[1]);
    if (now === 200) camera.resize(100, 100);
  }
  // The steps are -10, +8, -6, +4 and -2, so the offsets run -10, -2, -8, -4, -6, and the picture
  // moves the opposite way from 360.
  expect(heights).toEqual([370, 362, 368, 364, 366]);
  camera.updateShakes();
  expect(see(camera, 640, 360)).toEqual([640, 360]);
  expect(camera.translateShake.active).toBe(false);
});

test("an animated shake moves the camera with its bone, but not when the bone jumps to another pose", () => {
  const data = makeSkeletonData({}, { quake: 0.1 });
  data.bones.push(new BoneData(1, "cameraBone", null));
  const shake = new CamShakeSkeleton(() => makeResources(data));
  const camera = new Camera2D(shake);
  const quake = PlatformService.getAnimID("quake");
  shake.start(quake, 2);
  const moveBone = (x: number) => {
    shake.bone?.setX(x);
    camera.updateShakes();
    return see(camera, 640, 360);
  };
  // From 5 to 26 is 21, over the limit of 20, so it is skipped but remembered; 26 to 25 then
  // counts as 1.
  expect([moveBone(5), moveBone(26), moveBone(25)]).toEqual([
    [645, 360],
    [645, 360],
    [644, 360],
  ]);
  camera.setScale(2);
  for (let step = 0; step < 20; step++) camera.updateShakes();
  expect(shake.active).toBe(false);
  expect(see(camera, 740, 360)).toEqual([840, 360]);
});
