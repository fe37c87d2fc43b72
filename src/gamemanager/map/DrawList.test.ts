/*
 * Checks the order that `DrawList` sorts into, with negative, fractional and many equal depths.
 */
import { expect, test } from "vitest";
import { PlainObject } from "../entity/objectFixture.ts";
import { DrawList } from "./DrawList.ts";

test("the lowest draw order is painted first, and of equal ones the oldest object", () => {
  const depths = [5, -3, 5, 5, -3, 0, 5.5, 5, 5, 5, 5, 5, 5, 5];
  const objects = depths.map((depth) => Object.assign(new PlainObject(), { drawOrder: depth }));
  const list = new DrawList();
  // Added newest first, so equal depths come out right only if the sort compares ages.
  for (const object of objects.toReversed()) list.add(object);
  list.sortByDrawOrder();
  const painted = objects.map((_, index) => objects.indexOf(list.get(index) as PlainObject));
  expect(painted).toEqual([1, 4, 5, 0, 2, 3, 7, 8, 9, 10, 11, 12, 13, 6]);
});
