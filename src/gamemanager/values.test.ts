/*
 * Pins down edge cases of small value classes: stale edges, depth, colour overflow, timer steps
 * and the rounds of a pool. Each test builds its own objects, so their order doesn't matter.
 */
import { expect, test } from "vitest";
import { ColorRGBA } from "./geometry/ColorRGBA.ts";
import { Point } from "./geometry/Point.ts";
import { Rect } from "./geometry/Rect.ts";
import { NumberPool } from "./NumberPool.ts";
import { Timer } from "./Timer.ts";

test("a rectangle is scaled about its centre, and its stored edges follow the setters", () => {
  const rect = new Rect(10, 10, 100, 50);
  // The centre (60, 35) stays. Half the width grows from 50 to 100, so x runs from -40 to 160.
  rect.setScale(2, 2);
  expect([rect.left, rect.right, rect.top, rect.bottom]).toEqual([-40, 160, -15, 85]);
  expect([rect.getCenterX(), rect.getCenterY()]).toEqual([60, 35]);
  // The left edge itself lies outside.
  expect([rect.containsPoint(new Point(-40, 0)), rect.containsPoint(new Point(-39, 0))]).toEqual([
    false,
    true,
  ]);

  // Only the getter follows a reset; the stored edge keeps 160 until a setter runs.
  rect.reset();
  expect([rect.getRight(), rect.right]).toEqual([0, 160]);

  rect.setScale(1, 1);
  rect.setRect(10, 10, 100, 50);
  rect.growWidthTo(90);
  rect.growHeightTo(80);
  expect([rect.right, rect.bottom]).toEqual([130, 80]);
});

test("a point takes its depth only from three values, and remembers where it began", () => {
  const moved = new Point(1, 2);
  moved.setXY(5, 6);
  expect([moved.initialX, moved.initialY]).toEqual([1, 2]);
  expect([new Point([1, 2]), new Point([1, 2, 3]), new Point([1, 2, 3, 4])].map(String)).toEqual([
    "(1, 2, 0)",
    "(1, 2, 3)",
    "(1, 2, 0)",
  ]);
  // The channel wraps at 16 bits: 70000 - 65536 = 4464.
  expect(new ColorRGBA(70000, 0, 0, 255).r).toBe(4464);
});

test.each([
  { seconds: 2, atOnce: false, firings: [121, 242] },
  { seconds: 0.5, atOnce: true, firings: [1, 32] },
  { seconds: 0, atOnce: false, firings: [1, 2] },
])("a timer of $seconds s fires in the right steps", ({ seconds, atOnce, firings }) => {
  const timer = new Timer(seconds);
  // Without activation even a timer of 0 s stays silent.
  expect(timer.update(1)).toBe(false);
  timer.activate(atOnce);
  const fired: number[] = [];
  for (let step = 1; fired.length < 2; step++) if (timer.update(1)) fired.push(step);
  expect(fired).toEqual(firings);
});

test("a number pool returns all entries, and none twice in a row", () => {
  const pool = new NumberPool([1, 2, 3]);
  const drawn = Array.from({ length: 300 }, () => pool.getNext());
  expect(drawn.some((entry, index) => entry === drawn[index - 1])).toBe(false);
  // Each block of three is one full round, so a repeat could only occur where two rounds meet.
  for (let start = 0; start < 300; start += 3) expect(new Set(drawn.slice(start, start + 3)).size).toBe(3);
  // With false, the pool isn't refilled and gives null once empty.
  const single = new NumberPool(["a"], false);
  expect([single.getNext(), single.getNext()]).toEqual(["a", null]);
});
