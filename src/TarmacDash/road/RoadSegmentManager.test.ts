/*
 * Builds small roads with `addRoad` and checks their bends, their heights and the lookup of
 * segments. The road lives in one shared instance to which each call appends, so it is dropped
 * before every test.
 */
import { beforeEach, expect, test } from "vitest";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";

const { addRoad, findSegment, getSegment, segmentAhead } = RoadSegmentManager;
const segments = () => RoadSegmentManager.getInstance().segments;

beforeEach(() => RoadSegmentManager.deallocate());

test("a bend grows, holds and fades", () => {
  addRoad(10, 20, 10, 4, 0);
  const curves = segments().map(({ curve }) => curve);
  expect(curves.slice(0, 10)).toEqual(
    [0, 0.04, 0.16, 0.36, 0.64, 1, 1.44, 1.96, 2.56, 3.24].map((x) => expect.closeTo(x)),
  );
  // There are 21 full values, not 20, because the fade starts at 0 / 10 and its first segment
  // still has the whole bend.
  expect(curves.slice(10, 31)).toEqual(Array(21).fill(4));
  for (let index = 31; index < 40; index++) expect(curves[index]).toBeLessThan(curves[index - 1] ?? 0);
  expect(curves[39]).toBeGreaterThan(0);
});

test("hills join without a step, and heights that add up to 0 end at the start line's height", () => {
  addRoad(0, 10, 0, 0, 0);
  addRoad(5, 10, 5, 0, 2);
  expect(segments().at(-1)?.far.worldY).toBeCloseTo(2000);
  addRoad(0, 30, 0, 0, -5);
  addRoad(2, 8, 2, 0, 3);
  const ends = segments().map(({ far }) => far.worldY);
  // Exact equality holds because each segment takes its near height from the far edge before it.
  expect(segments().map(({ near }) => near.worldY)).toEqual([0, ...ends.slice(0, -1)]);
  expect(ends.at(-1)).toBeCloseTo(0);
});

test("a position leads to its segment, and the road is closed", () => {
  addRoad(0, 100, 0, 0, 0);
  expect([0, 12345, 99_999, 100_000].map((z) => findSegment(z).index)).toEqual([0, 12, 99, 0]);
  expect([1, 5, -1].map((n) => segmentAhead(getSegment(97), n).index)).toEqual([98, 2, 96]);
  // The index just past the end gives the last segment, while `findSegment` wraps 100,000 to
  // segment 0.
  expect(getSegment(100).index).toBe(99);
  expect(() => getSegment(101)).toThrow("no segment 101");
});
