/*
 * Checks how a skeleton follows the object that owns it. Each test builds a small skeleton in
 * memory and hands it to a `SkeletonAnimation`, whose `updateFrame` copies the owner's place and
 * rotation to the skeleton before moving it on by one step. Plays that end come back through the
 * owner's `animationStateComplete`.
 */
import { expect, test, vi } from "vitest";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { BoneData } from "../../skeletal/BoneData.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { SkeletonAnimation } from "./SkeletonAnimation.ts";

const RUN = PlatformService.getAnimID("run");

// The bone's own pose is scale 2 and rotation 10. Inheriting scale gives 2 * 2 = 4 and 2 * 3 = 6,
// inheriting rotation gives 10 + 30 = 40. Capitals matter: `InheritScale` inherits nothing.
test.each([
  ["inheritRotate", [2, 2, 40]],
  ["inheritScale", [4, 6, 10]],
  ["inheritRotation", [4, 6, 40]],
  ["shadow_inherit", [4, 6, 40]],
  ["InheritScale", [2, 2, 10]],
])("the bone %s adds what its name asks for to its own pose, and never twice", (name, expected) => {
  const data = makeSkeletonData({});
  data.bones.push(new BoneData(1, name, null));
  const owner = new PlainObject();
  const animation = new SkeletonAnimation(owner, makeResources(data));
  const bone = animation.gameSkeleton.skeleton.findBone(name);
  bone?.setUniformScale(2);
  bone?.setRotation(10);
  animation.rootBone?.setScale(2, 3);
  owner.rotation = 30;
  // Several steps show that the root's values are added to the pose afresh, and don't pile up.
  for (let step = 0; step < 3; step++) animation.updateFrame();
  expect([bone?.aScaleX, bone?.aScaleY, bone?.aRotation]).toEqual(expected);
});

test("the figure follows its owner, is as large as its box, and reports a counted play once", () => {
  const data = makeSkeletonData({ boundingbox: boxAt(-20.4, -30, 20.4, 30) }, { run: 0.1 });
  const owner = new PlainObject(100, 50);
  const completed: number[] = [];
  owner.animationStateComplete = (id) => completed.push(id);
  const animation = new SkeletonAnimation(owner, makeResources(data));
  // The box is 40.8 wide, and the fraction is cut off.
  expect([animation.getWidth(), animation.getHeight()]).toEqual([40, 60]);
  animation.setAnimation(RUN, false, -1);
  const play = (steps: number) => {
    for (let step = 0; step < steps; step++) animation.updateFrame();
  };
  play(30);
  expect(completed).toEqual([]);
  // A second call only lets the animation go on. A restart counts its plays.
  animation.setAnimation(RUN, false, 1);
  play(30);
  expect(completed).toEqual([]);
  animation.setAnimation(RUN, true, 2);
  play(11);
  expect(completed).toEqual([]);
  play(30);
  expect(completed).toEqual([RUN]);
  expect(animation.gameSkeleton.skeleton).toMatchObject({ x: 100, y: 50 });
});

test("an object that is torn down stops the sounds of its figure", () => {
  const owner = new PlainObject();
  const animation = new SkeletonAnimation(owner, makeResources(makeSkeletonData({})));
  const stopAllSounds = vi.spyOn(animation.gameSkeleton, "stopAllSounds");
  // The constructor doesn't attach the animation to its owner, and the teardown reaches the
  // skeleton through this field.
  owner.animation = animation;
  owner._deallocateClass();
  expect(stopAllSounds).toHaveBeenCalled();
});
