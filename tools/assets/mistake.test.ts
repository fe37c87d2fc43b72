/*
 * Checks the texts of `explain`, with a `Mistake` from a second copy of the module, which
 * `resetModules` makes the later import load.
 */
import { expect, test, vi } from "vitest";
import { explain } from "./mistake.ts";

test("a mistake is recognised even if the source has its own copy of the class", async () => {
  vi.resetModules();
  const { Mistake } = await import("./mistake.ts");
  expect(explain(new Mistake("A wheel is missing."))).toBe("A wheel is missing.");
  expect(explain(new RangeError("too far"))).toContain("RangeError: too far");
});
