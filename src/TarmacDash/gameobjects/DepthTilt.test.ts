/*
 * Checks how far the "3d" bone moves from its setup position, and when the skeleton is mirrored,
 * for figures at three places.
 */
import { expect, test } from "vitest";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { bone, pose } from "../../skeletal/skeletonFileFixture.ts";
import { startRace } from "../raceFixture.ts";
import { DepthTilt } from "./DepthTilt.ts";

test.each([
  // The camera is 3200 above the road. It would see objects fully from above at 4400.
  ["beside the player on the right", 3500, 4285, [65, 50.6, true]],
  ["beside the player on the left", -1750, 4285, [35, 50.6, false]],
  ["thirty segments further on", 0, 34285, [5, 28.8, false]],
])("a figure %s is tilted to show its side and its top", (_where, x, z, expected) => {
  startRace([0, 100, 0, 0, 0]);
  const skeleton = pose({ bones: [bone("root", -1), bone("3d", 0, { x: 5, y: 7 })] });
  const tilt = new DepthTilt(skeleton, { x: 60, y: 60, nearSegments: 15, mirrors: true });
  // The bone starts at (5, 7). Beside the player, top is 7 + 60 * 3200 / 4400 = 50.6. Thirty
  // segments on, nearness is 15 / 30, which halves the shift to 21.8.
  tilt.follow(new Point(x, 0, z), 0);
  const { x: side = 0, y: top = 0 } = skeleton.findBone("3d") ?? {};
  expect([side, Math.round(top * 10) / 10, skeleton.flipX]).toEqual(expected);
});
