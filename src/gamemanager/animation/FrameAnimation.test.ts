/*
 * Moves the clock by hand, so that frame changes and the report of the last play can be checked to
 * the millisecond.
 */
import { afterAll, expect, test } from "vitest";
import { SpriteFrame } from "../../platform/graphics/SpriteFrame.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { FrameAnimation } from "./FrameAnimation.ts";

let now = 0;
Clock.replace(() => now);
afterAll(() => Clock.replace(() => Date.now()));

function makeStrip(...widths: number[]): SpriteFrame[] {
  return widths.map((width) => Object.assign(new SpriteFrame(), { frameWidth: width }));
}

test("frames change one at a time, at the pace of their owner's time", () => {
  const owner = new PlainObject();
  const completed: number[] = [];
  owner.animationStateComplete = (id) => completed.push(id);
  const animation = new FrameAnimation(owner);
  animation.addAnimation(makeStrip(1), -1);
  animation.addAnimation(makeStrip(10, 20, 30), 300);
  const play = (milliseconds: number) => {
    now += milliseconds;
    animation.updateFrame();
    return animation.getWidth();
  };
  expect(play(1_000_000)).toBe(1);

  animation.setAnimation(1, false, 2);
  // A frame lasts 300 / 3 = 100 ms and gives way only when more has passed. The 1000 ms still
  // bring just one new frame.
  expect([play(100), play(1), play(1000), play(100)]).toEqual([10, 20, 30, 30]);
  owner.timeScale = 2;
  expect([play(51), play(51), play(51)]).toEqual([10, 20, 30]);
  expect(completed).toEqual([]);
  // The strip wraps for the second time, which uses up the two plays. The first picture then
  // stays, however long the wait.
  expect([play(51), play(1000)]).toEqual([10, 10]);
  expect(completed).toEqual([1]);
});
