/*
 * Checks which found files count as leftovers against one fixed list of three wanted files; each
 * row gives what lies on the disk and what has to go.
 */
import { expect, test } from "vitest";
import { findLeftovers } from "./findLeftovers.ts";

test.each([
  ["a file that is no longer wanted", ["a/old.png", "a/b.png"], ["a/old.png"]],
  ["no wanted file that a disk without capitals has under another spelling", ["A/b.png"], []],
  ["a file that differs only in capitals from a wanted one beside it", ["A/b.png", "a/b.png"], ["A/b.png"]],
  ["neither of two wanted sounds that differ only in capitals", ["a/C.mp3", "a/c.mp3"], []],
])("the build removes %s", (_, found, leftovers) => {
  expect(findLeftovers(found, ["a/b.png", "a/C.mp3", "a/c.mp3"])).toEqual(leftovers);
});
