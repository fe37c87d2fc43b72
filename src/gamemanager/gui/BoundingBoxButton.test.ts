/*
 * Builds two skeletons from the same data, 500 apart, and checks that each one's button follows
 * its own skeleton.
 */
import { expect, test } from "vitest";
import { Skeleton } from "../../skeletal/Skeleton.ts";
import { boxAt, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { BoundingBoxButton } from "./BoundingBoxButton.ts";

test("buttons of two equal panels have their own places, and hidden ones none", () => {
  const data = makeSkeletonData({ play: boxAt(0, 0, 100, 40) });
  const panels = [0, 500].map((x) => {
    const skeleton = new Skeleton(data);
    skeleton.setPosition(x, 0);
    skeleton.updateWorldTransform();
    return skeleton;
  });
  const buttons = panels.map((panel) => panel.boundingBoxButtons?.get(0) as BoundingBoxButton);
  expect(buttons[0]).toBeInstanceOf(BoundingBoxButton);
  expect(buttons.map((button) => [button.getCenterX(), button.getCenterY()])).toEqual([
    [50, 20],
    [550, 20],
  ]);
  // The size comes from the corners stored by the centre calls above, so it must be read after
  // them.
  expect([buttons[0]?.getSelectableWidth(), buttons[0]?.getSelectableHeight()]).toEqual([100, 40]);
  // Emptying the slot hides only the first panel's button, whose centre becomes the largest int.
  panels[0]?.findSlot("play")?.setAttachment(null);
  expect(buttons.map((button) => button.getCenterX())).toEqual([2147483647, 550]);
});
