/*
 * Steps a bare KartMotion, with no kart or road, and compares its heights with those worked out by
 * hand. A ramp's value goes into takeOff, which sets only the speeds, and each later step moves
 * the height until it is back at 0.
 */
import { expect, test } from "vitest";
import { KartMotion } from "./KartMotion.ts";

/** Returns the height in each step until the kart is on the ground again. */
function flightOf(motion: KartMotion): number[] {
  const heights: number[] = [];
  // The first step comes before the check, because takeOff leaves the height at 0 and isInAir is
  // still false then.
  do {
    motion.step();
    heights.push(motion.height);
  } while (motion.isInAir && heights.length < 1000);
  return heights;
}

// Both start upwards at 30, and gravity takes 15 off that in each step. Once the rise reaches 0, a
// flight falls by only 4 more per step: 45, 41, 33, 21, 5.
test.each([
  { kind: "jump", isFlight: false, heights: [30, 45, 45, 30, 0] },
  { kind: "flight", isFlight: true, heights: [30, 45, 45, 41, 33, 21, 5, 0] },
])("a $kind has the heights $heights", ({ isFlight, heights }) => {
  const motion = new KartMotion();
  motion.takeOff("30-0.5", 120, isFlight);
  expect(motion.airSpeed).toBe(60);
  expect(flightOf(motion)).toEqual(heights);
  expect(motion.landed).toBe(true);
  expect([motion.isFlight, motion.speedFactor]).toEqual([false, 1]);
});

test("ramps carry a kart at full speed over 5 segments in a jump, and 16 in a flight", () => {
  const lengths = [false, true].map((isFlight) => {
    const motion = new KartMotion();
    motion.takeOff(isFlight ? "4700-1" : "3300-1", 125, isFlight);
    return (flightOf(motion).length * 125) / 1000;
  });
  expect(lengths.map(Math.trunc)).toEqual([5, 16]);
});

test("a gliding kart falls by at most 50 in a step", () => {
  const motion = new KartMotion();
  motion.takeOff("4700-1", 125, true);
  const heights = flightOf(motion);
  const falls = heights.map((height, step) => (heights[step - 1] ?? 0) - height).slice(0, -1);
  expect(Math.max(...falls)).toBe(50);
});

test("a ramp that is hit during a glide starts a normal jump", () => {
  const motion = new KartMotion();
  motion.takeOff("3000-1", 125, true);
  while (!motion.gliding) motion.step();
  const start = motion.height;
  // The second takeOff replaces the speed but keeps the height, so the new jump adds 30, 15 and 0.
  motion.takeOff("30-1", 125, false);
  motion.step();
  motion.step();
  motion.step();
  expect(motion.height - start).toBe(45);
  expect(motion.tookOff).toBe(false);
});

test.each(["3300", "high-1", "3300-", "1-2-3"])("a ramp with the value %s is refused", (value) => {
  expect(() => new KartMotion().takeOff(value, 125, false)).toThrow();
});
