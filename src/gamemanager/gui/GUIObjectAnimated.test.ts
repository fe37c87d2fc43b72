/*
 * Takes an animated button through appearing, idling and one press, with a small made-up skeleton
 * in place of a real figure.
 */
import { expect, test } from "vitest";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { GUIObjectAnimated } from "./GUIObjectAnimated.ts";

test("a button with a figure appears, idles, and acts once after its press", () => {
  const data = makeSkeletonData({ box: boxAt(-40, -20, 40, 20) }, { appear: 0.1, idle: 1, pressed: 0.2 });
  const figure = new GameSkeleton(null, makeResources(data));
  const clicks: number[] = [];
  const receiver = { onButtonAnimationDone: ({ id }: GUIObjectAnimated) => clicks.push(id) };
  const button = GUIObjectAnimated.create(101, figure, 128, 648, ["appear", "idle", "pressed"], receiver);
  // Runs the steps, then returns the current animation followed by the ids clicked so far.
  const after = (steps: number) => {
    for (let step = 0; step < steps; step++) button.update();
    return [PlatformService.getAnimName(figure.currentAnimation), ...clicks];
  };
  expect([button.getSelectableWidth(), button.getSelectableHeight()]).toEqual([80, 40]);
  // The box reaches from 628 to 668 in height, so 600 misses. A hit would have pressed the button.
  expect(button.contains(128, 600)).toBe(false);
  expect(after(10)).toEqual(["idle"]);
  expect(button.contains(160, 660)).toBe(true);
  expect(after(10)).toEqual(["pressed"]);
  // The first ten steps after the press report no id. These hundred end it, and the id appears
  // just once.
  expect(after(100)).toEqual(["idle", 101]);
});
