/*
 * Checks that a name's id leads back to the name, and that random whole numbers keep to their
 * range.
 */
import { expect, test, vi } from "vitest";
import { PlatformService } from "./PlatformService.ts";

test.each([
  { name: "", id: 0 },
  { name: "ab", id: 3105 },
  { name: "zzzzzz", id: 685785664, why: "its hash wraps round to below zero" },
])("the name $name has the id $id, and is found by it", ({ name, id }) => {
  // This call also stores the name, so it must come before the lookup.
  expect(PlatformService.getAnimID(name)).toBe(id);
  expect(PlatformService.getAnimName(id)).toBe(name);
});

// With 0.9999, the range from -2 to 2 gives -2 + trunc(3.9996) = 1.
test("whole random numbers stay below their upper end, and a range of one uses no random number", () => {
  const source = vi.fn().mockReturnValueOnce(0).mockReturnValueOnce(0.9999);
  PlatformService.replaceRandom(source);
  const draw = PlatformService.getRandomInt;
  expect([draw(3, 3), draw(-2, 2), draw(-2, 2)]).toEqual([3, -2, 1]);
});
